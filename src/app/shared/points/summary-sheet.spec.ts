/*
 * Taps the confirm button twice on a sheet whose closing never finishes, and expects one deed and
 * one closing.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideTranslateService } from '@ngx-translate/core';
import { SummarySheet } from './summary-sheet';

it('does its deed once, though the guest taps again while the sheet closes', async () => {
  // Never resolves, so the sheet stays in the state of closing and its busy flag is never lowered
  // between the taps.
  const pop = vi.fn(() => new Promise(() => undefined));
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: NavController, useValue: { pop } }],
  });
  const fixture = TestBed.createComponent(SummarySheet);
  document.body.append(fixture.nativeElement);
  const act = vi.fn(async () => true);
  fixture.componentRef.setInput('act', act);
  await fixture.whenStable();

  // Faked only now, so that whenStable above could still wait on real timers.
  vi.useFakeTimers();
  const confirm: HTMLButtonElement = fixture.nativeElement.querySelector('.spot');
  for (let taps = 0; taps < 2; taps++) {
    confirm.click();
    await vi.advanceTimersByTimeAsync(600);
  }
  vi.useRealTimers();
  expect(pop).toHaveBeenCalledOnce();
  expect(act).toHaveBeenCalledOnce();
});
