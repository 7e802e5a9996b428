import { Component } from '@angular/core';

/** Cards of people, as many beside each other as there is room for. */
@Component({
  selector: 'app-person-grid',
  template: '<ng-content />',
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fill, minmax(130px, 1fr));
      gap: 12px;
    }
  `,
})
export class PersonGrid {}
