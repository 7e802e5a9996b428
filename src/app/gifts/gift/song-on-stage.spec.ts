/*
 * Checks when an empty stage sends the guest home in the China edition. Each row sets an address,
 * whether a question is open, and how often goHome must have been called.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { NEVER } from 'rxjs';
import { appProviders } from '../../../testing/app-providers';
import { runAs } from '../../../testing/run-as';
import { Places } from '../../core/navigation/places';
import { Giving } from '../../shared/gifts/giving';
import { StageScores } from '../../shared/outlet/stage-scores';
import { ChinaSongOnStage } from './song-on-stage';

it.each([
  ['is sent home', '/china-gift', false, 1],
  ['who pays for gems in the shop stays there', '/china-package2', false, 0],
  ['who is writing a few words for a gift stays there', '/china-gift', true, 0],
])('when the stage is empty, a guest %s', (_, url, asks, times) => {
  const goHome = vi.fn();
  // The address is changed only after the service has been created with the gift page as its own.
  // A new address then stands for a guest who has moved on.
  const router = { url: '/china-gift', events: NEVER };
  TestBed.configureTestingModule({
    providers: [
      appProviders,
      StageScores,
      ChinaSongOnStage,
      { provide: Giving, useValue: { asks: () => asks } },
      { provide: Places, useValue: { goHome } },
      { provide: Router, useValue: router },
    ],
  });
  runAs('china');
  TestBed.inject(ChinaSongOnStage);
  TestBed.tick();
  router.url = url;
  TestBed.inject(HttpTestingController)
    .expectOne((request) => request.url.endsWith('/user/getCurrentSong'))
    .flush({ success: 1 });
  // The first tick sends the request; this one runs the effect on the reply, which names no
  // singer.
  TestBed.tick();
  expect(goHome).toHaveBeenCalledTimes(times);
});
