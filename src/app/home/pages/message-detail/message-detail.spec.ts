import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { MessageService } from '@app/account/message.service';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { runInZone, render } from '@testing/render';
import { MessageDetailPage } from './message-detail.page';

it('marks a newly opened message as read, and shows the previous one again on the way back', async () => {
  const [former, popped] = ['1', '2'].map((Id) => ({ Id, Title: `消息${Id}`, IsRead: Id === '1' }));
  const query = new BehaviorSubject(convertToParamMap({ messageId: '1' }));
  TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParamMap: query } });
  const api = fakeApi({ 'ApiAccountUrl-Message-Show': () => [popped, former] });
  logInAs();
  const messages = TestBed.inject(MessageService);
  messages.curViewMsgItem = former;
  const { element } = render(MessageDetailPage);

  messages.curViewMsgItem = popped;
  runInZone(() => query.next(convertToParamMap({ messageId: '2' })));
  await expect.poll(() => element.textContent).toContain('消息2');
  runInZone(() => query.next(convertToParamMap({ messageId: '1' })));
  await expect.poll(() => element.textContent).toContain('消息1');
  expect(api.sent('ApiAccountUrl-Message-Read')).toEqual([{ Id: '2' }]);
});
