/*
 * Lets the camera fail with a given error code and checks whether `Photos` offers the settings.
 * The action sheet is mocked to choose the camera at once, so `take` runs straight into the
 * rejected photo.
 */
import { TestBed } from '@angular/core/testing';
import { ActionSheetController } from '@ionic/angular/action-sheet-controller';
import { appProviders } from '../../../testing/app-providers';
import { dropPhone, fakePhone } from '../../../testing/fake-phone';
import { Scanner } from '../scanner';
import { Photos } from './photos';

describe('a guest who gets no photo', () => {
  const offerSettings = vi.fn();
  afterEach(dropPhone);

  it.each([
    ['is told where to allow the camera when they have refused it', 'OS-PLUG-CAMR-0003', 1],
    ['hears nothing when they have closed it', 'OS-PLUG-CAMR-0006', 0],
  ])('%s', async (_, code, offers) => {
    // The mock is shared by both rows; the second would otherwise count the call of the first.
    offerSettings.mockClear();
    const takePhoto = () => Promise.reject(Object.assign(new Error('No photo'), { code }));
    fakePhone('ios', { Camera: { takePhoto } });
    const choice = { present: () => undefined, onWillDismiss: async () => ({ data: 'camera' }) };
    vi.spyOn(ActionSheetController.prototype, 'create').mockResolvedValue(choice as never);
    TestBed.configureTestingModule({
      providers: [appProviders, { provide: Scanner, useValue: { offerSettings } }],
    });
    // The caller gets the error in both cases, whether or not the guest is told.
    await expect(TestBed.inject(Photos).take()).rejects.toThrow('No photo');
    expect(offerSettings).toHaveBeenCalledTimes(offers);
  });
});
