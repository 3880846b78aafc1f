import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { fakeDialogs } from '@testing/fakes';
import { render } from '@testing/render';
import { CropAvatarDirective } from './crop-avatar.directive';

@Component({
  imports: [CropAvatarDirective],
  template: '<button cropAvatar upload-method="Upload">头像</button><input id="file" type="file" />',
})
class AvatarHost {}

function pick(file: File, taps = 1) {
  const navigate = vi.spyOn(TestBed.inject(NavController), 'navigateForward').mockResolvedValue(true);
  const { element } = render(AvatarHost);
  const input = element.querySelector('input') as HTMLInputElement;
  vi.spyOn(input, 'click').mockReturnValue();
  for (let tap = 0; tap < taps; tap++) element.querySelector('button')?.click();
  const choice = new DataTransfer();
  choice.items.add(file);
  input.files = choice.files;
  input.dispatchEvent(new Event('change'));
  return { navigate, finished: expect.poll(() => input.value).toBe('') };
}

describe('CropAvatarDirective', () => {
  it('opens the crop page once with the chosen picture, even after a cancelled choice', async () => {
    const picture = await (await fetch('/assets/loading.gif')).blob();
    const { navigate, finished } = pick(new File([picture], 'me.gif', { type: 'image/gif' }), 2);
    await finished;
    expect(navigate).toHaveBeenCalledExactlyOnceWith([AppHelper.getRoutePath('crop-avatar')], {
      animated: false,
      queryParams: { cropAvatar: 'cropAvatar', method: 'Upload', fileName: 'me.gif' },
    });
    expect(AppHelper.getRouteData()).toMatch(/^data:image\/gif;base64,/);
  });

  it.each([
    ['application/pdf', '请选择图片文件'],
    ['image/png', '无法读取该图片，请重新选择'],
  ])('rejects a text file with the type %s', async (type, message) => {
    const { alerts } = fakeDialogs();
    const { navigate, finished } = pick(new File(['text'], 'file', { type }));
    await finished;
    expect(alerts).toEqual([message]);
    expect(navigate).not.toHaveBeenCalled();
  });
});
