import { addressToShow, approveAddress } from './outside-consent';

it('opens what the app has chosen, also where the browser forbids its store', async () => {
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('Access is denied', 'SecurityError');
  });
  approveAddress('https://pay.example/order/1');
  expect(await addressToShow('https://pay.example/order/1')).toBe('https://pay.example/order/1');
});
