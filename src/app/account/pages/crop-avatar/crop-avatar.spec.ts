import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { CropStageComponent } from '@app/shared/pictures/crop-stage.component';
import { FakeMethod, fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { CropAvatarPage } from './crop-avatar.page';

it.each<[string, FakeMethod, string[], boolean, number]>([
  ['accepted', () => true, [], true, 1],
  ['refused', () => refusal('图片过大'), ['图片过大'], false, 1],
  ['no response', networkFailure, ['网络错误'], false, 0],
])('shows the result of a photo upload: %s', async (_, answer, alerts, isNew, steps) => {
  const back = vi.spyOn(BackButtonComponent.prototype, 'popToPrePage').mockResolvedValue();
  const dialogs = fakeDialogs();
  const api = fakeApi({ Upload: answer });
  logInAs();
  await TestBed.inject(Router).navigateByUrl('/crop-avatar?method=Upload&fileName=me.jpg');
  AppHelper.setRouteData(false);
  const { component: page } = render(CropAvatarPage);
  await page['upload']({
    crop: () => document.createElement('canvas'),
  } as Partial<CropStageComponent> as CropStageComponent);
  expect([dialogs.alerts, AppHelper.getRouteData(), back.mock.calls.length]).toEqual([alerts, isNew, steps]);
  expect(api.sent('Upload')).toEqual([{ FileName: 'me.jpg' }]);
});
