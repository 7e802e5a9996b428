/*
 * Shows a level between two bounds and turns the guest's gestures into outputs. The knob's
 * position is held in a signal while a drag lasts and covers the value from the parent; on release
 * it goes out once and the parent's value counts again. The buttons send no number, only the wish
 * for less or more. So the parent owns the level and its steps, and has to feed the result back
 * through the input.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonRange } from '@ionic/angular/ion-range';
import { addIcons } from 'ionicons';
import { add, remove } from 'ionicons/icons';
import { knock } from '../../../device/haptics';

/** A slider between two large buttons. A drag is shown as it goes, and counts when the thumb lets go. */
@Component({
  selector: 'app-level-control',
  imports: [IonIcon, IonRange],
  template: `
    <h3>{{ heading() }}</h3>
    <output class="figures">{{ shown() === undefined ? '–' : format()(shown()!) }}</output>
    <div class="row">
      <button type="button" class="step" [attr.aria-label]="heading() + ' −'" (click)="press(less)">
        <ion-icon name="remove" aria-hidden="true" />
      </button>
      <ion-range
        mode="ios"
        [class.steps]="snaps()"
        [attr.aria-label]="heading()"
        [min]="min()"
        [max]="max()"
        [snaps]="snaps()"
        [ticks]="snaps()"
        [pin]="true"
        [pinFormatter]="format()"
        [value]="shown() ?? min()"
        (ionKnobMoveStart)="dragged.set($any($event).detail.value)"
        (ionInput)="drag($any($event).detail.value)"
        (ionChange)="drop($any($event).detail.value)"
      />
      <button type="button" class="step" [attr.aria-label]="heading() + ' +'" (click)="press(more)">
        <ion-icon name="add" aria-hidden="true" />
      </button>
    </div>
  `,
  styleUrl: './level-control.css',
})
export class LevelControl {
  readonly heading = input.required<string>();
  /** Undefined while it is not known. */
  readonly value = input<number>();
  readonly min = input.required<number>();
  readonly max = input.required<number>();
  readonly snaps = input(false);
  readonly format = input<(value: number) => string>(String);
  readonly changed = output<number>();
  readonly less = output();
  readonly more = output();

  protected readonly dragged = signal<number | undefined>(undefined);
  /**
   * With ?? a drag to 0 over a value of 40 shows 0; with || it would show 40.
   */
  protected readonly shown = computed(() => this.dragged() ?? this.value());

  constructor() {
    addIcons({ add, remove });
  }

  protected press(step: { emit(): void }): void {
    void knock('Light');
    step.emit();
  }

  /** The slider also tells of values that did not come from a thumb. */
  protected drag(value: number): void {
    // Only ionKnobMoveStart opens a drag. Without this check a value that came from elsewhere
    // would stay in dragged and cover the parent's value until the next release.
    if (this.dragged() !== undefined) this.dragged.set(value);
  }

  protected drop(value: number): void {
    // The listener runs within emit, so the parent can hold the new level before dragged is
    // cleared and the slider is drawn again. A parent that took it later would let the thumb jump
    // back for a moment.
    this.changed.emit(value);
    this.dragged.set(undefined);
  }
}
