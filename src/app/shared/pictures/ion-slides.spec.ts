import type { SwiperContainer } from 'swiper/element';
import { render } from '@testing/render';
import { IonSlidesComponent } from './ion-slides.component';

describe('IonSlidesComponent', () => {
  it('shows a picture or a text on each slide, counts them, and leaves the options alone', async () => {
    const items = [{ imageUrl: 'a.png', desc: '大堂', text: '不显示' }, { text: '早餐' }];
    const { element } = render(IonSlidesComponent, { items, options: Object.freeze({ speed: 0 }) });
    const swiper = await vi.waitUntil(() => element.querySelector<SwiperContainer>('.swiper')?.swiper);
    expect(swiper.slides.map((slide) => slide.textContent)).toEqual(['大堂', '早餐']);
    swiper.slideNext();
    await expect.poll(() => element.querySelector('.slide-counter')?.textContent).toBe('2/2');
  });

  it('has neither counter nor black ground without pictures', () => {
    const { element } = render(IonSlidesComponent, { items: [{ text: '早餐' }], bgColorBlack: true });
    expect([element.textContent, element.querySelector('.is-black')]).toEqual(['早餐', null]);
  });
});
