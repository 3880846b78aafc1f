import { logInAs } from '@testing/fakes';
import { addressToShow, approveAddress } from './outside-consent';

it('opens what the app has chosen, also where the browser forbids its store', async () => {
  vi.stubGlobal('sessionStorage', undefined);
  logInAs();
  approveAddress('https://pay.example/order/1');
  expect(await addressToShow('https://pay.example/order/1')).toBe('https://pay.example/order/1');
});
