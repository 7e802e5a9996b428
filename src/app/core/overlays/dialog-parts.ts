import { Injectable, inject } from '@angular/core';
import { AlertController } from '@ionic/angular/alert-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import { ToastController } from '@ionic/angular/toast-controller';
import { TranslateService } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { alertCircle, checkmarkCircle, gift } from 'ionicons/icons';

/** What `Dialogs` makes them of. It weighs too much for the first page, and comes when there is something to say. */
@Injectable({ providedIn: 'root' })
export class DialogParts {
  readonly alerts = inject(AlertController);
  readonly loadings = inject(LoadingController);
  readonly toasts = inject(ToastController);
  readonly translate = inject(TranslateService);

  constructor() {
    addIcons({ alertCircle, checkmarkCircle, gift });
  }
}
