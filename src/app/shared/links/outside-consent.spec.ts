import { fakeDialogs, logInAs } from '@testing/fakes';
import { addressToShow, approveAddress } from './outside-consent';

it('opens an address that the app has approved', async () => {
  logInAs();
  approveAddress('https://pay.example/order/1');
  expect(await addressToShow('https://pay.example/order/1')).toBe('https://pay.example/order/1');
});

it('opens a page from an unknown sender only after consent, which each user gives for himself', async () => {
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
