import { Injectable, computed, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Edition } from '../../core/edition';
import { Dialogs } from '../../core/overlays/dialogs';
import { Languages } from '../../core/texts/languages';
import { CountryNotices } from './country-notices';

/** Asks for the language that the app speaks; the notices of the country come in it from then on. */
@Injectable({ providedIn: 'root' })
export class LanguageChoice {
  private readonly dialogs = inject(Dialogs);
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);
  private readonly notices = inject(CountryNotices);
  private readonly translate = inject(TranslateService);

  /** The current language's name for itself. */
  readonly label = computed(() => {
    const { offered, current } = this.languages;
    return offered.find(({ value }) => value === current())?.label ?? 'English';
  });

  /** `chosen` is called before the guest is told that it is done. */
  async ask(chosen = () => {}): Promise<void> {
    const { offered: choices, current } = this.languages;
    const value = await this.dialogs.choose({ title: 'swal.Choose Language', choices, value: current() });
    if (!value) return;
    this.languages.choose(value);
    this.notices.followLanguage(this.edition.country());
    chosen();
    const named = async (key: string) => (await this.translate.getAsync(key)) + this.label();
    await this.dialogs.message({
      icon: 'success',
      title: await named('swal.Language changed to'),
      text: await named('swal.Preferred language is now'),
    });
  }
}
