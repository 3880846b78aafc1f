import { Component, Input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { page } from 'vitest/browser';
import { IdentityService } from '@app/core/identity/identity.service';
import { fakeApi, later, networkFailure } from '@testing/fake-api';
import { fakeUserAgent, logInAs } from '@testing/fakes';
import { render } from '@testing/render';
import { FailoverTable } from './failover';
import { ImageRecoverService } from './image-recover.service';
import { LazyLoadDirective } from './lazy-load.directive';

const METHOD = 'ApiHomeUrl-Home-GetImageRecoverAddress';
const AVATAR = '/assets/images/defaultavatar.jpg';
const LAST_RESORT = 'assets/failoverDefaultUrl.jpg';
const TABLE_DEFAULT = `${location.origin}/assets/loading.gif?default`;

@Component({
  imports: [LazyLoadDirective],
  template: `<img
    alt=""
    style="width: 40px; height: 40px"
    [style.margin-top.px]="top"
    [lazyLoad]="address"
    [defaultImage]="defaultImage"
    [isReload]="true"
  />`,
})
class PictureHost {
  @Input() address?: string;
  @Input() defaultImage?: string;
  @Input() top = 0;
}

@Component({ imports: [LazyLoadDirective], template: '<div [htmlStr]="html" [isCanView]="true"></div>' })
class TextHost {
  @Input() html = '';
}

function serve(table: FailoverTable = { Nodes: [{ Url: '/down/' }, { Url: '/assets/' }] }) {
  logInAs();
  return fakeApi({ [METHOD]: () => table });
}

function show(inputs: Partial<PictureHost>) {
  const { fixture, element } = render(PictureHost, inputs);
  const image = element.querySelector('img') as HTMLImageElement;
  return { fixture, image, expectShown: (address: string) => expect.poll(() => image.src).toContain(address) };
}

describe('LazyLoadDirective', () => {
  it('loads a picture only when it is visible, and from the next host if the first one fails', async () => {
    serve();
    const below = show({ address: '/down/images/defaultavatar.jpg', top: 5000 });
    const inView = show({ address: AVATAR });
    await inView.expectShown(`${AVATAR}?v=`);
    expect(below.image.className).toBe('');

    document.body.prepend(below.image);
    below.image.style.marginTop = '0';
    await below.expectShown(`${AVATAR}?v=`);
    expect(below.image.hasAttribute('loaderror')).toBe(false);
  });

  it('loads pictures outside the screen, too, in DingTalk', async () => {
    serve();
    fakeUserAgent('DingTalk');
    await show({ address: AVATAR, top: 5000 }).expectShown(AVATAR);
  });

  it.each<[string, string | undefined, string | undefined, string]>([
    ["the caller's default picture", AVATAR, TABLE_DEFAULT, AVATAR],
    ["the default picture of the host table if the caller's is broken", '/broken.png', TABLE_DEFAULT, TABLE_DEFAULT],
    ['the default picture of the app if both are broken', '/broken.png', '/broken-too.png', LAST_RESORT],
    ['the default picture of the app if there is no other', undefined, undefined, LAST_RESORT],
  ])('falls back to %s', async (_, defaultImage, DefaultUrl, shown) => {
    serve({ DefaultUrl });
    const { image, expectShown } = show({ address: '/missing.png', defaultImage });
    await expectShown(shown);
    expect(image.getAttribute('loaderror')).toBe('unloaded');
  });

  it('shows pictures without the host table, and retries a failed one on a tap', async () => {
    fakeApi({ [METHOD]: networkFailure });
    await show({ address: AVATAR }).expectShown(`${AVATAR}?v=`);
    const missing = show({ address: '/down/images/defaultavatar.jpg' });
    await missing.expectShown(LAST_RESORT);
    serve();
    missing.image.click();
    await missing.expectShown(AVATAR);
  });

  it('does not let a slow old picture replace the new one', async () => {
    const recover = vi.spyOn(TestBed.inject(ImageRecoverService), 'recover').mockResolvedValue();
    const { fixture, image } = show({ address: 'old.png' });
    await expect.poll(() => recover.mock.calls.length).toBe(1);
    fixture.componentRef.setInput('address', 'new.png');
    await expect.poll(() => recover.mock.calls.length).toBe(2);
    [...recover.mock.calls].reverse().forEach(([address, onSuccess]) => onSuccess(address));
    expect(image.src).toContain('new.png');
  });

  it('shows external HTML without its scripts, in place of the previous text', async () => {
    serve();
    const { fixture, element } = render(TextHost, { html: '<p>旧</p>' });
    fixture.componentRef.setInput('html', `<p>新</p><img src="${AVATAR}" onload="document.title = 'run'">`);
    await expect.poll(() => element.querySelector('img')?.className).toBe('lazyloaded');
    expect(element.textContent).toBe('新');
    expect(element.innerHTML).not.toMatch(/onload|background/);
  });

  it.each([
    '<img src="ADDRESS">',
    '<img srcset="/a.png?v=1 9x, ADDRESS 1x">',
    '<picture><source srcset="/a.png?v=1 9x,ADDRESS 1x"></picture>',
    '<video poster="ADDRESS"></video>',
    '<table background="ADDRESS"></table>',
  ])('never loads an address that logs in another device from %s, but loads the other pictures', async (html) => {
    serve();
    const handOver = html.replace('ADDRESS', '/home/setidentity?key=1');
    const { element } = render(TextHost, { html: `${handOver}<img alt="" src="${AVATAR}">` });
    await expect.poll(() => element.querySelector('[alt]')?.className).toBe('lazyloaded');
    expect(element.innerHTML).not.toContain('setidentity');
  });

  it('opens the viewer at the tapped picture of a text, and closes it on a tap', async () => {
    serve();
    const { element } = render(TextHost, { html: `<img src="${AVATAR}">`.repeat(3) });
    element.querySelectorAll('img')[2]?.click();
    await expect.element(page.getByText('3/3')).toBeVisible();
    document.querySelector<HTMLElement>('.swiper-slide-active')?.click();
    await expect.poll(() => document.querySelector('ion-modal')).toBeNull();
  });
});

describe('ImageRecoverService', () => {
  it('loads the table once for each login', async () => {
    const api = serve();
    const service = TestBed.inject(ImageRecoverService);
    await Promise.all([service.load(), service.load()]);
    await service.load();
    expect(api.sent(METHOD)).toHaveLength(1);
    TestBed.inject(IdentityService).removeIdentity();
    await service.load();
    expect(api.sent(METHOD)).toHaveLength(2);
  });

  it('shows the default picture if the user logs out while a picture loads', async () => {
    serve({ DefaultUrl: TABLE_DEFAULT });
    const failure = later<string | undefined>();
    await TestBed.inject(ImageRecoverService).recover('/missing.png', failure.reject, failure.resolve);
    TestBed.inject(IdentityService).removeIdentity();
    expect(await failure.promise).toBe(TABLE_DEFAULT);
  });
});
