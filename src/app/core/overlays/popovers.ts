import { Injectable } from '@angular/core';
import { PopoverController } from '@ionic/angular/popover-controller';

/** As `Modals`. */
@Injectable({ providedIn: 'root' })
export class Popovers extends PopoverController {}
