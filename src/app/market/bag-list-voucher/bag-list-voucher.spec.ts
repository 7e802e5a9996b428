/*
 * Puts the voucher page through three pairs of type and status and checks its foot, the tracking
 * number and the opening of a sheet.
 */
import { TestBed } from '@angular/core/testing';
import { appProviders } from '../../../testing/app-providers';
import { Sheets } from '../../core/overlays/sheets';
import { voucher } from '../bag-list/samples';
import { BagListVoucherPage } from './bag-list-voucher.page';

it('a voucher is ordered first, then on its way, and can be shown to others', async () => {
  const open = vi.fn();
  TestBed.configureTestingModule({ providers: appProviders });
  // The page provides Sheets itself, which would win over a provider of the test module. So the
  // mock has to replace the component's own list.
  TestBed.overrideComponent(BagListVoucherPage, {
    set: { providers: [{ provide: Sheets, useValue: { open } }] },
  });
  const page = TestBed.createComponent(BagListVoucherPage);
  const foot = async (type: string, status: string) => {
    // A fresh copy each time: the signal sees a new object, and the shared sample stays unchanged.
    page.componentInstance.entry.set({ ...voucher, type, status });
    await page.whenStable();
    return page.nativeElement.querySelector('.foot') as HTMLElement;
  };
  expect((await foot('delivery', '')).textContent).toContain('bag.Redeem Now');
  expect((await foot('qrscan', 'redeemed')).textContent).toContain('bag.Store in Bag');
  (await foot('delivery', 'delivery')).click();
  expect(page.nativeElement.textContent).toContain('ABC1234567890');
  expect(open).toHaveBeenCalledOnce();
});
