import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { LangService } from '@app/core/language/lang.service';
import { logInAs, useEnglish } from '@testing/fakes';
import { runInZone, render } from '@testing/render';
import { TabsPage } from './tabs.page';

describe('TabsPage', () => {
  it('changes its captions and its "my" page with the language', async () => {
    useEnglish();
    logInAs();
    const router = TestBed.inject(Router);
    const { element } = render(TabsPage);
    await expect.poll(() => element.textContent).toContain('Trips');

    runInZone(() => TestBed.inject(LangService).setLang(''));
    await expect.poll(() => element.textContent).toContain('待出行');
    await runInZone(() => router.navigateByUrl('/tabs/my_en'));
    await expect.poll(() => router.url).toBe('/tabs/my');
  });
});
