/*
 * Shows a member's picture and name with their emblems, and projected content below the name. The
 * emblems are computed from the member, the title and the SVIP levels that Standing holds, and
 * follow when one of these changes.
 */
import { Component, computed, inject, input } from '@angular/core';
import { Standing } from '../shared/people/standing';
import { levelEmblem } from '../ui/emblems';
import { NameLine } from '../ui/name-line';
import { Picture } from '../ui/picture';

interface Shown {
  name?: string;
  picture?: string | null;
  svip?: number;
  svip_badge?: string;
}

/** Somebody of a guild, with the title that they wear. What is projected stands below the name. */
@Component({
  selector: 'app-member-line',
  imports: [NameLine, Picture],
  template: `
    <ui-picture [src]="member().picture" [name]="member().name" />
    <span class="who">
      <ui-name-line [name]="member().name" [emblems]="emblems()" />
      <span class="second small-text"><ng-content /></span>
    </span>
  `,
  styles: `
    :host {
      flex: 1;
      display: flex;
      align-items: center;
      gap: 14px;
      min-width: 0;
      text-align: start;
    }
    .who {
      flex: 1;
      min-width: 0;
    }
  `,
})
export class MemberLine {
  private readonly levels = inject(Standing).svipLevels;

  readonly member = input.required<Shown>();
  /**
   * The address of a picture, not a text; null or an empty one adds no emblem.
   */
  readonly title = input<string | null>();

  protected readonly emblems = computed(() => {
    // For a record with svip 3 and no badge, the badge comes from the entry whose level is 3. If
    // there is none, levelEmblem receives undefined.
    const { svip, svip_badge } = this.member();
    // Not every record of a member brings the badge.
    const badge = svip_badge ?? this.levels().find(({ level }) => level === svip)?.svip_badge;
    // The title stands before the SVIP emblem.
    return [...(this.title() ? [{ picture: this.title()! }] : []), ...levelEmblem('SVIP', svip, badge)];
  });
}
