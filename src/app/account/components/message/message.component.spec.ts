import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { runInZone, render } from '@testing/render';
import { MessageService } from '../../message.service';
import { MessageComponent } from './message.component';

describe('the message toast', () => {
  it('shows a message as plain text, and opens the detail page on a tap', async () => {
    const message = {
      Id: '1',
      Title: '航班调整',
      InsertTime: '2026-03-12T08:05:00',
      Detail: '<p>推迟<img src="x"></p>',
    };
    const { element } = render(MessageComponent, { message });
    expect(element.textContent).toBe('航班调整2026-03-12 08:05推迟');
    runInZone(() => element.querySelector('button')?.click());
    expect(element.querySelector('.is-open')).toBeNull();
    const router = TestBed.inject(Router);
    await expect.poll(() => router.url).toBe('/message-detail?messageId=1');
    expect(TestBed.inject(MessageService).curViewMsgItem).toEqual(message);
  });
});
