/*
 * Lists the stage backgrounds and sells them for K Gems. Each list comes from themeTable and is
 * marked with what the user's wallet holds. Both purchase routes, and the older page's, end in
 * buy, which is the one place here that changes the wallet.
 */
import { type Call, type Services, china, international } from '../../http/paths.ts';
import { themeTable } from '../../world/stage/themes.ts';

/** Backgrounds of the stage, bought for good. */
export default function ({ app, account }: Services) {
  account.get('/core/v1/theme/user/list', ({ user, world, words }) =>
    themeTable(world.picture, words).map((theme) => ({
      ...theme,
      theme: [],
      owned: user.wallet.themes.includes(theme.id) ? 1 : 0,
    })),
  );

  app.post('/user/getTheme', china, ({ user, world, words }) => ({
    success: 1,
    data: themeTable(world.picture, words).map(({ id, name, thumbnail, price }) => ({
      no: id,
      name,
      thumbnail,
      picture: thumbnail,
      preview_link: '',
      price_lifetime: price,
      owned: user.wallet.themes.includes(id) ? 1 : 0,
    })),
  }));

  app.post<{ no: number }>('/user/buyTheme', international, (call) => buy(call.body.no, call));
  app.post<{ id: number }>('/user/buyTheme', china, (call) => buy(call.body.id, call));
}

/**
 * The id may come as a number or as text: '3' and 3 find the same theme, and anything that is no
 * number finds none.
 */
export function buy(id: unknown, { user, world, words }: Call<unknown>) {
  const theme = themeTable(world.picture, words).find((one) => one.id === Number(id));
  if (!theme) return { success: 0, message: words('There is no such theme.', '没有这个背景。') };
  const { themes } = user.wallet;
  // Buying an owned theme again succeeds and costs nothing, so a repeated request does not charge
  // twice.
  if (themes.includes(theme.id)) return { success: 1 };
  if (user.kgem_balance < theme.price) return { success: 0, nomoney: 1, message: 'swal.Not enough K Gem' };
  // A new wallet is built rather than the old one altered, and it goes into the same change as the
  // balance. A balance equal to the price is enough: 500 for a theme at 500 leaves 0.
  const wallet = { ...user.wallet, themes: [...themes, theme.id] };
  world.people.change(user, { kgem_balance: user.kgem_balance - theme.price, wallet });
  return { success: 1 };
}
