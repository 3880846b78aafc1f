import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { ContactUsPage } from './contact-us.page';

it('lists each hotline of the company that has a number', async () => {
  const company = { FlightHotline: '800-1', HotelHotline: '800-2', EmergencyHotline: '800-3', Hotline: '800-4' };
  fakeApi({ 'TmcApiHomeUrl-Tmc-GetTmcData': () => company });
  logInAs();
  const { element } = render(ContactUsPage);
  const lines = () => [...element.querySelectorAll('.line')].map(({ textContent }) => textContent);
  await expect.poll(lines).toEqual(['飞机票专员800-1', '酒店预订专员800-2', '紧急直线800-3', '客服专线800-4']);
});
