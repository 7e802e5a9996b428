import { Injectable } from '@angular/core';
import { ModalController } from '@ionic/angular/modal-controller';

/** The framework's own, but found here: its code comes with the first page that opens one, not with the first script. */
@Injectable({ providedIn: 'root' })
export class Modals extends ModalController {}
