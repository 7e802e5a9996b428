import { inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Backend } from '../../core/http/backend';
import { Dialogs } from '../../core/overlays/dialogs';

export const roomSwitches = ['mute', 'pin', 'block'] as const;
export type RoomSwitch = (typeof roomSwitches)[number];

/** The guest's own settings of one conversation. */
export abstract class RoomSettings {
  protected readonly backend = inject(Backend);
  private readonly dialogs = inject(Dialogs);
  protected readonly query = inject(ActivatedRoute).snapshot.queryParamMap;
  protected readonly chatId = this.query.get('chatid') ?? '';

  readonly value = signal<Record<RoomSwitch, boolean>>({ mute: false, pin: false, block: false });
  /** Before that, a switch would set the two others back. */
  readonly isLoaded = signal(false);
  readonly hasFailed = signal(false);
  abstract readonly partner: string | undefined;

  abstract load(): Promise<void>;
  protected abstract store(name: RoomSwitch): Promise<boolean>;
  /** Tells the rest of the app. */
  protected abstract publish(name: RoomSwitch): void;

  /** Holds at once; a switch that the backend refuses goes back. */
  async change(name: RoomSwitch, isOn: boolean): Promise<void> {
    if (this.value()[name] === isOn) return;
    this.set(name, isOn);
    if (await this.store(name)) return;
    this.set(name, !isOn);
    this.dialogs.toast({ message: 'swal.Something Went Wrong' });
  }

  private set(name: RoomSwitch, isOn: boolean): void {
    this.value.update((value) => ({ ...value, [name]: isOn }));
    this.publish(name);
  }
}
