import type { SwiperContainer } from 'swiper/element';
import { render } from '@testing/render';
import { IonSlidesComponent } from './ion-slides.component';

describe('IonSlidesComponent', () => {
  it('shows a picture or a text on each slide with a counter, and does not change the options', async () => {
    const items = [{ imageUrl: 'a.png', desc: '大堂', text: '不显示' }, { text: '早餐' }];
    const { element } = render(IonSlidesComponent, { items, options: Object.freeze({ speed: 0 }) });
    const swiper = await vi.waitUntil(() => element.querySelector<SwiperContainer>('.swiper')?.swiper);
    expect(swiper.slides.map((slide) => slide.textContent)).toEqual(['大堂', '早餐']);
    swiper.slideNext();
    await expect.poll(() => element.querySelector('.slide-counter')?.textContent).toBe('2/2');
  });

  it('shows neither a counter nor a black background without pictures', () => {
    const { element } = render(IonSlidesComponent, { items: [{ text: '早餐' }], bgColorBlack: true });
    expect([element.textContent, element.querySelector('.is-black')]).toEqual(['早餐', null]);
  });
});
