/*
 * Takes the switches from the page's address, keeps the guest's changes on top of them, sends a
 * single switch to the backend and passes its new state on to the opened room and the stored list.
 */
import { Injectable, inject, linkedSignal, signal } from '@angular/core';
import { ChinaDataService } from '../../core/session/china-data.service';
import { sameId } from '../../core/session/session-store';
import { openedRoom } from '../../shared/chat/opened-room';
import { RoomSettings, RoomSwitch } from './room-settings';

/** In China the address brings the settings, and a change reaches the opened room and the list. */
@Injectable()
export class ChinaSettings extends RoomSettings {
  private readonly data = inject(ChinaDataService);
  /**
   * Writable like a signal, yet computed from the address: a toggle can overwrite it, and a change
   * of mute, pin or block in the address sets it anew.
   */
  override readonly value = linkedSignal(() => {
    const { mute, pin, block } = this.address();
    return { mute: mute(), pin: pin(), block: block() };
  });
  override readonly isLoaded = signal(true);

  async load(): Promise<void> {
    // All is there from the start.
  }

  protected async store(type: RoomSwitch): Promise<boolean> {
    // Only the one switch that changed is sent, with its state as it is in value by now.
    const wish = { status: this.value()[type], id: this.chatId(), type };
    const outcome = await this.backend.send('/user/updateChatroomSettings', wish, {
      verdict: 'optional',
      repeats: true,
    });
    return outcome.is === 'accepted';
  }

  protected publish(name: RoomSwitch): void {
    const isOn = this.value()[name];
    const room = openedRoom.read();
    // The opened room may be another conversation or none; then only the list is told. The room is
    // replaced by a copy, not altered in place.
    if (room && sameId(room.chat_id, this.chatId())) openedRoom.write({ ...room, [name]: isOn });
    this.data.updateChatroomSetting(this.chatId(), name, isOn);
  }
}
