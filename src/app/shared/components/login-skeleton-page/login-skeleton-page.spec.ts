import { page } from 'vitest/browser';
import { useEnglish } from '@testing/fakes';
import { render } from '@testing/render';
import { LoginSkeletonPageComponent } from './login-skeleton-page.component';

describe('LoginSkeletonPageComponent', () => {
  it('shows a placeholder of the login form in the current language, without buttons', async () => {
    useEnglish();
    const { element } = render(LoginSkeletonPageComponent);
    element.classList.add('ion-page');
    await expect.element(page.getByText('Third-party login')).toBeVisible();
    expect(page.getByRole('button').elements()).toEqual([]);
  });
});
