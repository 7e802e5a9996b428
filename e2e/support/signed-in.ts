import type { Page } from '@playwright/test';
import { Phone } from '../../backend/testing.ts';

/** Calls the local services that the app under test talks to. */
export const phone = new Phone((Number(process.env['TEST_PORT']) || 8200) + 1);

type Edition = 'international' | 'china';

/** Opens the app on a phone where one of the cast has signed in before, by phone number or e-mail address. */
export async function openSignedIn(page: Page, login: string, edition: Edition = 'international') {
  const stored = edition === 'china' ? await chinaSession(login) : await internationalSession(login);
  await page.addInitScript((entries) => {
    if (sessionStorage.getItem('prepared')) return;
    for (const [key, value] of Object.entries(entries)) localStorage.setItem(key, value);
    sessionStorage.setItem('prepared', 'yes');
  }, stored);
  await page.goto('/');
}

async function internationalSession(login: string): Promise<Record<string, string>> {
  const query = new URLSearchParams({ grant_type: 'PASSWORD', username: login, password: 'sing-along' });
  const { body: account } = await phone.signed('POST', `/account/v1/authentication?${query}`);
  const { accessToken, refreshToken } = account.data;
  const { body: app } = await phone.signed('GET', '/account/v1/authorization', { token: accessToken });
  return {
    currentRegion: '国际版',
    SSO_ACCESS_TOKEN_KEY: accessToken,
    SSO_REFRESH_TOKEN_KEY: refreshToken,
    ACCESS_TOKEN_KEY: app.data.access_token,
    REFRESH_TOKEN_KEY: app.data.refresh_token,
  };
}

async function chinaSession(email: string): Promise<Record<string, string>> {
  const body = { type: 'email', email, password: 'sing-along' };
  const { body: reply } = await phone.ask(1, '/user/loginAccountWithoutOtp', { body });
  return {
    currentRegion: '中国版',
    ACCESS_TOKEN_KEY: reply.accessToken,
    REFRESH_TOKEN_KEY: reply.refreshToken,
  };
}
