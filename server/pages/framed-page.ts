import { Router } from 'express';
import { phonePage } from './phone-page';

const body = `
  <h1>出差报销单</h1>
  <p>列表已刷新 <span id="refreshes">0</span> 次</p>
  <label><input type="checkbox" id="unsaved" /> 有未保存的修改</label>
  <button onclick="send({ type: 'openmodal', url: location.origin + '/framed.html?detail=1' })">查看明细</button>
  <button onclick="send({ type: 'doRefreshList' })">保存</button>
  <button onclick="send({ type: 'download', url: location.origin + '/files/expense-rules.txt', name: '报销须知' })">下载附件</button>
  <button onclick="send({ type: 'back', isBack: true })">完成</button>
  <script>
    const send = (message) => parent.postMessage(message, '*');
    onmessage = ({ data }) => {
      if (data.type === 'back') send({ type: 'back', isBack: !unsaved.checked });
      if (data.type === 'doRefreshListFromApp') refreshes.textContent++;
    };
  </script>`;

/** A page that sends every message which the app takes from a frame, and the file that it offers. */
export function framedPage(router: Router): void {
  router.get('/framed.html', (_, response) => response.send(phonePage('出差报销单', body)));
  router.get('/files/expense-rules.txt', (_, response) =>
    response.attachment('报销须知.txt').send('请在行程结束后三十天内提交报销单，并附上发票和行程单。\n'),
  );
}
