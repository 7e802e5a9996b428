import { subscriptionState, withProducts } from './subscription';

it('a subscription is shown as its product wants, and tells what waits to be claimed', () => {
  const artworks: Record<string, string>[] = [{ background: '#ffc94d' }, { text_color: '#fff' }];
  const products = [
    { id: 1, isClaimed: true },
    { id: 2, isClaimed: false, thumbnail: 'monthly.svg', artworks },
  ];
  const state = (...ids: number[]) =>
    subscriptionState(
      withProducts(
        ids.map((id) => ({ product: { id } })),
        products,
      ),
    );

  expect(state(2, 1)).toEqual({
    active: true,
    claimable: true,
    thumbnail: 'monthly.svg',
    background: '#ffc94d',
    colour: '#fff',
  });
  expect(state(1)).toMatchObject({ active: true, claimable: false });
  expect(state(9)).toMatchObject({ active: true, claimable: false });
  expect(state()).toEqual({ active: false });
});
