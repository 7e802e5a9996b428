import { Component, input } from '@angular/core';
import { PictureViewer } from '../../ui/picture-viewer';

/** One picture, edge to edge. China edition. */
@Component({
  selector: 'app-picture',
  imports: [PictureViewer],
  template: `<ui-picture-viewer stretched [src]="imgpath()" />`,
})
export class ChinaPicturePage {
  readonly imgpath = input<string>();
}
