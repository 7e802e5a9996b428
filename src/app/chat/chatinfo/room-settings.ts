import { Signal, WritableSignal, computed, inject, signal } from '@angular/core';
import { Backend } from '../../core/http/backend';
import { injectLater } from '../../core/inject-later';
import { oneAfterAnother } from '../../core/one-at-a-time';
import { Dialogs } from '../../core/overlays/dialogs';

export const roomSwitches = ['mute', 'pin', 'block'] as const;
export type RoomSwitch = (typeof roomSwitches)[number];

/** Which conversation the page was opened for, and in China how its switches stand. */
export abstract class RoomAddress {
  abstract readonly chatid: Signal<string>;
  abstract readonly mute: Signal<boolean>;
  abstract readonly pin: Signal<boolean>;
  abstract readonly block: Signal<boolean>;
}

/** The guest's own settings of one conversation. */
export abstract class RoomSettings {
  protected readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  protected readonly address = injectLater(RoomAddress);
  protected readonly chatId = computed(() => this.address().chatid());

  readonly value: WritableSignal<Record<RoomSwitch, boolean>> = signal({
    mute: false,
    pin: false,
    block: false,
  });
  /** Before that, a switch would set the two others back. */
  readonly isLoaded: WritableSignal<boolean> = signal(false);
  readonly hasFailed = signal(false);
  /** One that has to be sent twice would undo a later one. */
  private readonly inTurn = oneAfterAnother<boolean>();

  abstract load(): Promise<void>;
  protected abstract store(name: RoomSwitch): Promise<boolean>;
  /** Tells the rest of the app. */
  protected abstract publish(name: RoomSwitch): void;

  /** Holds at once; a switch that the backend refuses goes back. */
  async change(name: RoomSwitch, isOn: boolean): Promise<void> {
    if (this.value()[name] === isOn) return;
    this.set(name, isOn);
    if (await this.inTurn(this.chatId(), () => this.store(name))) return;
    this.set(name, !isOn);
    this.dialogs.toast({ message: 'swal.Something Went Wrong' });
  }

  private set(name: RoomSwitch, isOn: boolean): void {
    this.value.update((value) => ({ ...value, [name]: isOn }));
    this.publish(name);
  }
}
