import { Component, ElementRef, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectClose } from '../core/overlays/sheets';
import { CardFrame } from '../shared/cards/card-frame';
import { CardWays } from '../shared/cards/card-ways';
import { drawnPicture } from '../shared/cards/fresh-picture';
import { Picture } from '../ui/picture';
import { SheetHead } from '../ui/sheet-head';
import { AwardTitle } from './award-title';
import { GuildEmblem } from './guild-emblem';
import { GuildAchievement } from './guild-milestone/milestones';
import { RewardPlate } from './reward-plate';

interface Named {
  name?: string;
  photo?: string | null;
}

/** What a card has to tell, from its top down. Texts are in the guest's language. */
export interface CardContent {
  /** Somebody, and what they have done. */
  person?: Named & { deed: string };
  /** Of an event. */
  icon?: string;
  title?: string;
  award?: GuildAchievement;
  emblem?: Named;
  /** Behind the word for a reward. */
  plate?: string;
  badge?: string;
  figure?: string;
  lines?: readonly string[];
  guild?: Named;
}

/** What a guild or its member has reached, as a card for the album or for friends. */
@Component({
  selector: 'app-guild-card',
  imports: [AwardTitle, CardFrame, CardWays, GuildEmblem, Picture, RewardPlate, SheetHead, TranslatePipe],
  template: `
    <div class="sheet">
      <ui-sheet-head [heading]="'guild.Share' | translate" (closed)="close('closed')" />
      <app-card-frame id="my-element" invites="guild.Scan the QR code to join me at KARVIO">
        @if (content().person; as person) {
          <p class="person">
            <ui-picture [src]="pictures.person()" [name]="person.name" />
            <span>
              <strong>{{ person.name }}</strong> {{ person.deed }}
            </span>
          </p>
        }
        @if (pictures.icon(); as icon) {
          <img class="icon" [src]="icon" alt="" />
        }
        @if (content().title; as title) {
          <h2>{{ title }}</h2>
        }
        @if (content().award; as award) {
          <app-award-title [award]="award" [band]="award.class_banner" />
        }
        @if (content().emblem; as emblem) {
          <app-guild-emblem [photo]="pictures.emblem()" [name]="emblem.name" />
          <strong>{{ emblem.name }}</strong>
        }
        @if (pictures.plate(); as plate) {
          <app-reward-plate [frame]="plate" />
        }
        @if (pictures.badge(); as badge) {
          <img class="badge" [src]="badge" alt="" />
        }
        @if (content().figure; as figure) {
          <p class="figure figures">{{ figure }}</p>
        }
        @for (line of content().lines; track $index) {
          <p>{{ line }}</p>
        }
        @if (content().guild; as guild) {
          <h3>{{ 'guild.Guild' | translate }}</h3>
          <p class="guild">
            <app-guild-emblem [photo]="pictures.guild()" [name]="guild.name" />{{ guild.name }}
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

      font-weight: 600;
    }
    h2 {
      padding-inline: 16px;
      font-size: 1.375rem;
    }
    h3 {
      margin-top: 8px;
      font-size: 0.9375rem;
      color: var(--text-2);
    }
    .icon {
      width: 64px;
      border-radius: 50%;
    }
    app-award-title {
      width: 100%;
      padding-block: 6px;
      font: 700 1.75rem var(--heading);
    }
    app-guild-emblem {
      --emblem: 132px;
    }
    .guild app-guild-emblem {
      --emblem: 38px;
    }
    .badge {
      width: 190px;
      max-height: 96px;
      object-fit: contain;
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
  protected readonly pictures = {
    person: drawnPicture(() => this.content().person?.photo),
    icon: drawnPicture(() => this.content().icon),
    emblem: drawnPicture(() => this.content().emblem?.photo),
    plate: drawnPicture(() => this.content().plate),
    badge: drawnPicture(() => this.content().badge),
    guild: drawnPicture(() => this.content().guild?.photo),
  };
}
