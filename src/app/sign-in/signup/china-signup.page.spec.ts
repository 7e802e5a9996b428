import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { appProviders } from '../../../testing/app-providers';
import { chinaApiBaseUrl } from '../../../environments/environment';
import { DataService } from '../../core/session/data.service';
import { Profile } from '../profile/profile';
import { ChinaSignupPage } from './china-signup.page';

it('makes a user of the China edition, also without a photo or a referrer, and opens check-in', async () => {
  const navigateRoot = vi.fn();
  TestBed.configureTestingModule({
    providers: [appProviders, { provide: NavController, useValue: { navigateRoot } }],
  });
  TestBed.inject(DataService).isInternational = false;
  const fixture = TestBed.createComponent(ChinaSignupPage);
  fixture.componentRef.setInput('country_code', '+86');
  fixture.componentRef.setInput('phone_number', '13800001111');
  const profile = fixture.debugElement.injector.get(Profile);
  profile.name.set('小渡');
  profile.gender.set('Other');
  profile.dob.set('1999-05-01');

  const done = fixture.componentInstance.confirm();
  await vi.waitFor(() => {
    const http = TestBed.inject(HttpTestingController);
    const request = http.expectOne(`${chinaApiBaseUrl}/user/createNewUser`);
    expect(request.request.body).toEqual({
      name: '小渡',
      gender: 'Other',
      dob: '1999-05-01',
      picture: expect.stringMatching(/blank%20image\.png$/),
      phone_country: '+86',
      phone_number: '13800001111',
      referral_code: '',
    });
    request.flush({ success: 1, accessToken: 'a', refreshToken: 'r' });
  });
  await done;
  expect(localStorage['ACCESS_TOKEN_KEY']).toBe('a');
  expect(navigateRoot).toHaveBeenCalledWith('china-landing', expect.anything());
});
