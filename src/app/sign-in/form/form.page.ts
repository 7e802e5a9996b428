import { Component } from '@angular/core';
import { IonButton, IonContent } from '@ionic/angular';

@Component({
  selector: 'app-form',
  imports: [IonContent, IonButton],
  template: `<ion-content
    ><h1>Form</h1>
    <ion-button>Go</ion-button></ion-content
  >`,
})
export class FormPage {}
