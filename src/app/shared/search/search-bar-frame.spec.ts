import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { later } from '@testing/fake-api';
import { render } from '@testing/render';
import { BackButtonComponent } from '../components/back-button/back-button.component';
import { SearchBarFrameComponent } from './search-bar-frame.component';

describe('SearchBarFrameComponent', () => {
  it.each([
    ['goes back if the user is still on the page', [], 1],
    ['does not go back if the user has reopened the page', ['/search-hotel', '/hotel-city'], 0],
  ])('after a pick, %s', async (_, moves, steps) => {
    const back = vi.spyOn(BackButtonComponent.prototype, 'popToPrePage').mockResolvedValue();
    const router = TestBed.inject(Router);
    await router.navigateByUrl('/hotel-city');
    const { component } = render(SearchBarFrameComponent, { heading: '城市', opensKeyboard: false });
    const conditions = later();
    const leaving = component.backAfter(conditions.promise);
    for (const page of moves) await router.navigateByUrl(page);
    conditions.resolve(undefined);
    await leaving;
    expect(back).toHaveBeenCalledTimes(steps);
  });
});
