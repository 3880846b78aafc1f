import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { fakeShell, fakeUserAgent } from '@testing/fakes';
import { StorageService } from '../storage/storage.service';
import { ThemeService } from './theme.service';

describe('ThemeService', () => {
  afterEach(() => document.body.classList.remove('dark'));

  it.each([
    [undefined, true, 'dark'],
    [undefined, false, 'light'],
    ['light', true, 'light'],
    ['dark', false, 'dark'],
  ])('with the setting %s (dark system: %s), starts in %s mode', async (choice, matches, mode) => {
    await TestBed.inject(StorageService).set('preferance_mode', choice);
    vi.stubGlobal('matchMedia', () => ({ matches }));
    expect(await firstValueFrom(TestBed.inject(ThemeService).getModeSource())).toBe(mode);
    expect(document.body.classList.contains('dark')).toBe(mode === 'dark');
  });

  it('shows the status bar of an iPhone in light letters in dark mode', async () => {
    const [styleDefault, styleLightContent] = [vi.fn(), vi.fn()];
    fakeUserAgent('iPhone');
    fakeShell({ StatusBar: { styleDefault, styleLightContent } });
    TestBed.inject(ThemeService).setModeSource('dark');
    await expect.poll(() => styleLightContent.mock.calls.length).toBe(1);
    expect(styleDefault).not.toHaveBeenCalled();
  });
});
