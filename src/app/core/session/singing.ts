import { Injectable } from '@angular/core';
import { held, setter } from '../held';

/** Whether the guest is on stage: what comes by itself waits until the song is over. */
@Injectable({ providedIn: 'root' })
export class Singing {
  readonly isOn = held(false);
  readonly update = setter(this.isOn);
  /** The phone calls the guest to the stage: START and its light are all there is to see. */
  readonly isCalled = held(false);
  readonly updateCalled = setter(this.isCalled);
  /** The remote control lies over what the guest was doing. */
  readonly isSteering = held(false);
  readonly updateSteering = setter(this.isSteering);
}
