/*
 * Lays out the description of one gift from a constant: a stand for the video, both titles, price,
 * country, text and author. Nothing is loaded and no input is taken, so the page looks the same
 * whichever way it is reached. The only work at run time is registering the icon that the template
 * names.
 */
import { DecimalPipe } from '@angular/common';
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { playCircle } from 'ionicons/icons';
import { Gem } from '../../ui/gem';
import { Picture } from '../../ui/picture';

/**
 * The template reads these fields by name, so renaming one means changing the markup too. The
 * price is a plain number and gets its separators from the `number` pipe: 20000 reads 20,000 in an
 * English locale. The count of gifts sent is not here but stands as fixed text in the template.
 */
const sample = {
  title_chinese: '梦幻城堡',
  title_english: 'Palace of Dreams',
  price: 20_000,
  country: 'Malaysia',
  desc: 'Towers rise behind the stage, the lights go up, and for one song the singer rules them all.',
  author_name: 'Nur Aisyah',
  author_position: 'Illustrator',
};

/** How a gift of the gallery will be described. It shows a sample. */
@Component({
  selector: 'app-gallery-detail',
  imports: [DecimalPipe, Gem, IonContent, IonIcon, Picture],
  template: `
    <ion-content>
      <div class="video"><ion-icon name="play-circle" aria-hidden="true" /></div>
      <div class="column">
        <h1>
          {{ gift.title_chinese }} <i>{{ gift.title_english }}</i>
        </h1>
        <p class="figures"><ui-gem /> {{ gift.price | number }}</p>
        <p class="pill">Available in {{ gift.country }}</p>
        <section>
          <h2>Description</h2>
          <p class="second">{{ gift.desc }}</p>
          <p class="person"><ui-picture /> You've sent this gift 30 times</p>
        </section>
        <section>
          <h2>Author</h2>
          <p class="person">
            <ui-picture [name]="gift.author_name" />
            <span>
              <strong>{{ gift.author_name }}</strong>
              <small class="second">{{ gift.author_position }}</small>
            </span>
          </p>
        </section>
      </div>
    </ion-content>
  `,
  styles: `
    .video {
      display: grid;
      place-items: center;
      height: 220px;
      background: radial-gradient(#5f1a47, var(--card));
      font-size: 4rem;
    }
    h1 i {
      font-weight: 400;
    }
    .pill {
      align-self: start;
      padding: 6px 14px;
      border-radius: 999px;
      background: var(--raised);
    }
    section {
      display: grid;
      gap: 12px;
      padding-top: 16px;
      border-top: 1px solid var(--line);
    }
    .person {
      display: flex;
      align-items: center;
      gap: 12px;
    }
    small {
      display: block;
    }
  `,
})
export class GalleryDetailPage {
  /**
   * The template can reach members of the class but not constants of the module, hence this field.
   */
  protected readonly gift = sample;

  constructor() {
    // Ionicons registers a camel-case key under its dashed form as well, which is how
    // `play-circle` in the template finds it. Without this call the icon would have to be fetched
    // as a file.
    addIcons({ playCircle });
  }
}
