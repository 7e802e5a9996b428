/*
 * Holds the state of a mock-up for editing a queue entry: fixed samples for the template, and
 * signals for what is picked among them. The picks live in this component and are sent nowhere.
 * The ways out are close and changeSong.
 */
import { Component, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { close, heart, heartHalf, heartOutline, mic, pencil } from 'ionicons/icons';
import { Places } from '../../core/navigation/places';
import { injectClose } from '../../core/overlays/sheets';
import { Picture } from '../../ui/picture';
import { Segment } from '../../ui/segment';
import { SongCover } from '../../ui/song-cover';
import { StageLight } from '../../ui/stage-light';

const sampleUsers = [
  { id: 'user01', name: 'Amelia Stone', intimacy_level: 10, level: 3 },
  { id: 'user02', name: 'Ben Carter', intimacy_level: 7, level: 2 },
  { id: 'user03', name: 'Chloe Park', intimacy_level: 5, level: 1 },
  { id: 'user04', name: 'Daniel Reyes', intimacy_level: 10, level: 2 },
  { id: 'user05', name: 'Ella Novak', intimacy_level: 3, level: 1 },
];

/** A drawing of how an entry of the queue might be edited one day. It shows samples, and nothing comes of it. */
@Component({
  selector: 'app-editqueue',
  imports: [IonContent, IonIcon, Picture, Segment, SongCover, StageLight],
  templateUrl: './editqueue.page.html',
  styleUrl: './editqueue.page.css',
})
export class EditqueuePage {
  private readonly places = inject(Places);
  readonly close = injectClose();

  protected readonly modes = [
    { id: 'solo', name: 'Solo', words: 'Show us your voice!' },
    { id: 'duo', name: 'Duo', words: "Let's get the party started!" },
  ];
  protected readonly lists = [
    { value: 'nearby', label: 'Nearby' },
    { value: 'recent', label: 'Recent' },
  ];
  protected readonly users = sampleUsers;
  /**
   * Two colours in one string, which is no complete CSS background by itself; it has to be put
   * into a gradient.
   */
  protected readonly backgrounds = [
    '#7a3cff, #ff5d8f',
    '#0f7a6c, #46c7e8',
    '#8a3a12, #ffb648',
    '#1b2a6b, #9a6bf5',
  ];

  protected readonly mode = signal('solo');
  protected readonly list = signal('nearby');
  protected readonly chosenUser = signal('');
  /**
   * Undefined until a background is picked.
   */
  protected readonly chosenBackground = signal<string | undefined>(undefined);

  constructor() {
    // Icons have to be registered before ion-icon can find them by name, and that includes the
    // three names heartOf returns.
    addIcons({ close, heart, heartHalf, heartOutline, mic, pencil });
  }

  /** How close a friend is, as a sign. */
  protected heartOf(intimacy: number): string {
    // Among the samples, 10 gives the full heart, 7 and 5 the half one, and 3 the outline.
    if (intimacy >= 9) return 'heart';
    return intimacy >= 4 ? 'heart-half' : 'heart-outline';
  }

  protected async changeSong(): Promise<void> {
    // The page is closed before the next one opens, so changesong does not come to lie over it.
    await this.close();
    await this.places.open('changesong');
  }
}
