import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import { gift } from 'ionicons/icons';
import { injectClose } from '../../core/overlays/sheets';
import { Languages } from '../../core/texts/languages';

const english = {
  heading: 'Happy Birthday',
  greeting: 'I smell old people! Oh, wait no that’s just you 🤭',
  surprise: 'Karvio has a birthday surprise just for you!',
  way: 'Kindly show your ID card to our outlet staff on the day to get a birthday gift from us~',
  close: 'OKIES DOKIES',
};

const chinese: typeof english = {
  heading: '嗨皮啵斯爹',
  greeting: '恭喜你比去年又大一岁, 离退休又近了一年 😘',
  surprise: 'Karvio 专门为你准备了一个生日惊喜 !',
  way: '派对当天向我们的店员展示你的生日证明(身份证)就可以领取属于你的生日礼物啦~',
  close: '好滴, 我知道了',
};

/** Tells a guest who celebrates a birthday that a gift waits at the outlet. */
@Component({
  selector: 'app-roomsurprise',
  imports: [IonContent, IonIcon],
  template: `
    <ion-content [scrollY]="false">
      <div class="column">
        <article>
          <ion-icon name="gift" aria-hidden="true" />
          <h1>{{ words().heading }}</h1>
          <p>{{ words().greeting }}</p>
          <strong>{{ words().surprise }}</strong>
          <p>{{ words().way }}</p>
          <button type="button" class="spot" (click)="close()">{{ words().close }}</button>
        </article>
      </div>
    </ion-content>
  `,
  styles: `
    .column {
      justify-content: center;
    }
    article {
      display: grid;
      gap: 18px;
      padding: 0 24px 24px;
      border-radius: var(--corner-l);
      background: linear-gradient(160deg, #7a3fd6, #391dac);
      text-align: center;
    }
    ion-icon {
      justify-self: center;
      margin-top: -46px;
      padding: 20px;
      border-radius: 50%;
      background: linear-gradient(140deg, #fa4c56, #ffcd6a);
      font-size: 52px;
    }
    strong {
      font-size: 1.125rem;
      color: #ffcd6a;
    }
  `,
})
export class ChinaRoomsurprisePage {
  private readonly languages = inject(Languages);
  readonly close = injectClose('china-roomlist');
  protected readonly words = computed(() => (this.languages.current() === 'Chinese' ? chinese : english));

  constructor() {
    addIcons({ gift });
  }
}
