import { page } from 'vitest/browser';
import { useEnglish } from '@testing/fakes';
import { render } from '@testing/render';
import { LoginSkeletonPageComponent } from './login-skeleton-page.component';

describe('LoginSkeletonPageComponent', () => {
  it('stands for the login form in the language in use, with nothing to tap', async () => {
    useEnglish();
    const { element } = render(LoginSkeletonPageComponent);
    element.classList.add('ion-page');
    await expect.element(page.getByText('Third-party login')).toBeVisible();
    expect(page.getByRole('button').elements()).toEqual([]);
  });
});
