/*
 * Checks that Sheets discards a sheet whose page is destroyed while its component is still
 * loading.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalController } from '@ionic/angular/modal-controller';
import { Sheets } from './sheets';

/**
 * Provides Sheets itself, so that destroying the page also destroys the DestroyRef which the
 * service asks.
 */
@Component({ template: '', providers: [Sheets] })
class Page {
  readonly sheets = inject(Sheets);
}

it('a sheet that was still being made when the guest left the page is not shown', async () => {
  const sheet = document.createElement('div');
  const present = vi.fn();
  const create = async () => Object.assign(sheet, { present });
  TestBed.configureTestingModule({ providers: [{ provide: ModalController, useValue: { create } }] });
  const page = TestBed.createComponent(Page);
  const opened = page.componentInstance.sheets.open('svip');
  // Comes before open() has got past its first await, so the sheet is finished only afterwards.
  page.destroy();
  await expect(opened).resolves.toBeUndefined();
  expect(present).not.toHaveBeenCalled();
});
