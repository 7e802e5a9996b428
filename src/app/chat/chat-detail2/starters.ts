import { Injectable, computed, inject, signal } from '@angular/core';
import { Edition } from '../../core/edition';
import { loggable } from '../../core/http/api-reply';
import { isOn } from '../../core/is-on';
import { RealtimeDatabase } from '../../core/realtime/database';
import { dbPath } from '../../core/realtime/database-path';
import { CountrySettings, TextByLanguage } from '../../core/records/settings';
import { inLanguage } from '../../core/texts/by-language';
import { Languages } from '../../core/texts/languages';

/** Short ones are offered all at once, long ones one at a time. */
type Lines = Partial<NonNullable<CountrySettings['chatMessages']>>;

/** Opening lines for a guest who does not know how to begin. */
@Injectable()
export class Starters {
  private readonly database = inject(RealtimeDatabase);
  private readonly edition = inject(Edition);
  private readonly languages = inject(Languages);

  private readonly read = signal<Lines>({});
  private readonly country = this.edition.store.countrySettings.signal;
  private readonly lines = computed(() =>
    this.edition.is('china') ? (this.country().chatMessages ?? {}) : this.read(),
  );
  readonly short = computed(() => this.texts(this.lines().s_message));
  readonly long = computed(() => this.texts(this.lines().l_message));

  /** The international lines are read anew each time that the guest comes to the room. */
  async enter(): Promise<void> {
    if (this.edition.is('china')) return;
    const isOffered = isOn(this.edition.store.appSettings.value.topicGenerator);
    if (!isOffered) return this.read.set({});
    try {
      this.read.set((await this.database.get<Lines>(dbPath('chatMessages'))) ?? {});
    } catch (error) {
      console.warn('There are no opening lines.', loggable(error));
    }
  }

  /** Any long one, as the dice fall. */
  draw(): string {
    const lines = this.long();
    return lines[Math.floor(Math.random() * lines.length)] ?? '';
  }

  private texts(lines: Record<string, TextByLanguage> = {}): string[] {
    const language = this.languages.current();
    return Object.values(lines).map((line) => inLanguage(line, language));
  }
}
