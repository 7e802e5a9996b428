import { Component, ElementRef, input, resource, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../core/overlays/sheets';
import { CardFrame } from '../shared/cards/card-frame';
import { CardWays } from '../shared/cards/card-ways';
import { freshPicture } from '../shared/cards/fresh-picture';
import { Picture } from '../ui/picture';
import { SheetHead } from '../ui/sheet-head';
import { GuildEmblem } from './guild-emblem';

interface Named {
  name?: string;
  photo?: string | null;
}

/** What a card has to tell, from its top down. Texts are in the guest's language. */
export interface CardContent {
  /** Somebody, and what they have done. */
  person?: Named & { deed: string };
  title?: string;
  emblem?: Named;
  badge?: string;
  figure?: string;
  lines?: readonly string[];
  guild?: Named;
}

/** What a guild or its member has reached, as a card for the album or for friends. */
@Component({
  selector: 'app-guild-card',
  imports: [CardFrame, CardWays, GuildEmblem, Picture, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'guild.Share' | translate" (closed)="close('closed')" />
      <app-card-frame id="my-element" invites="guild.Scan the QR code to join me at KARVIO">
        @if (content().person; as person) {
          <p class="person">
            <ui-picture [src]="pictures.value()?.person" [name]="person.name" />
            <span>
              <strong>{{ person.name }}</strong> {{ person.deed }}
            </span>
          </p>
        }
        @if (content().title; as title) {
          <h2>{{ title }}</h2>
        }
        @if (content().emblem; as emblem) {
          <app-guild-emblem [photo]="pictures.value()?.emblem" [name]="emblem.name" />
          <strong>{{ emblem.name }}</strong>
        }
        @if (pictures.value()?.badge; as badge) {
          <img class="badge" [src]="badge" alt="" />
        }
        @if (content().figure; as figure) {
          <p class="figure figures">{{ figure }}</p>
        }
        @for (line of content().lines; track $index) {
          <p>{{ line }}</p>
        }
        @if (content().guild; as guild) {
          <p class="guild">
            <app-guild-emblem [photo]="pictures.value()?.guild" [name]="guild.name" />{{ guild.name }}
          </p>
        }
      </app-card-frame>
      <app-card-ways [card]="card().nativeElement" />
    </div>
  `,
  styles: `
    app-card-frame {
      min-height: 440px;
    }
    p {
      margin: 0;
      padding-inline: 16px;
    }
    .person,
    .guild {
      display: flex;
      align-items: center;
      gap: 12px;
      text-align: start;
    }
    .guild {
      --emblem: 38px;

      margin-top: 8px;
      font-weight: 600;
    }
    h2 {
      padding-inline: 16px;
      font-size: 1.375rem;
    }
    app-guild-emblem {
      --emblem: 132px;
    }
    .guild app-guild-emblem {
      --emblem: 38px;
    }
    .badge {
      width: 190px;
    }
    .figure {
      font: 700 2rem var(--heading);
      color: var(--kpoint);
    }
  `,
})
export class GuildCard {
  readonly close = injectClose<'closed'>();
  readonly content = input.required<CardContent>();

  protected readonly card = viewChild.required<CardFrame, ElementRef<HTMLElement>>(CardFrame, {
    read: ElementRef,
  });
  /** Part of the drawing only when they lie in the page itself. */
  protected readonly pictures = resource({
    params: () => this.content(),
    loader: async ({ params: { person, emblem, badge, guild } }) => {
      const links = { person: person?.photo, emblem: emblem?.photo, badge, guild: guild?.photo };
      const loaded = Object.entries(links).map(async ([name, link]) => [name, await freshPicture(link)]);
      return Object.fromEntries(await Promise.all(loaded)) as Partial<Record<keyof typeof links, string>>;
    },
  });
}
