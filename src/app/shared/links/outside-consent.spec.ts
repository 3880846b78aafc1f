import { fakeDialogs, logInAs } from '@testing/fakes';
import { addressToShow, approveAddress } from './outside-consent';

it('opens what the app has chosen, also where the browser forbids its store', async () => {
  vi.stubGlobal('sessionStorage', undefined);
  logInAs();
  approveAddress('https://pay.example/order/1');
  expect(await addressToShow('https://pay.example/order/1')).toBe('https://pay.example/order/1');
});

it('shows a page that a stranger may have sent only to who agrees, and asks each user once', async () => {
  const { alerts } = fakeDialogs(false, true, false);
  const open = () => addressToShow('https://stranger.example/win');
  logInAs();
  expect([await open(), await open(), await open()]).toEqual([
    undefined,
    ...Array(2).fill('https://stranger.example/win'),
  ]);
  logInAs('1002');
  expect(await open()).toBeUndefined();
  expect(alerts).toHaveLength(3);
});
