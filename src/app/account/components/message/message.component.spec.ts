import { TestBed } from '@angular/core/testing';
import { inApp, render } from '@testing/render';
import { MessageService } from '../../message.service';
import { MessageComponent } from './message.component';

describe('the message toast', () => {
  it('shows a message as plain text, and hands it to the detail page at a tap', () => {
    const message = {
      Id: '1',
      Title: '航班调整',
      InsertTime: '2026-03-12T08:05:00',
      Detail: '<p>推迟<img src="x"></p>',
    };
    const { element } = render(MessageComponent, { message });
    expect(element.textContent).toBe('航班调整2026-03-12 08:05推迟');
    inApp(() => element.querySelector('button')?.click());
    expect(TestBed.inject(MessageService).curViewMsgItem).toBe(message);
    expect(element.querySelector('.is-open')).toBeNull();
  });
});
