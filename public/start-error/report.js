// The shell shows this page when the app cannot be loaded, so it can use none of the app's code.
const MOST_TAPS = 11;
const { apiUrl, token } = window.pageSettings ?? {};
const button = document.getElementById('send');
const messageArea = document.getElementById('message');
let taps = 0;
let isSending = false;

if (matchMedia('(prefers-color-scheme: dark)').matches) document.body.classList.add('dark');
// Without a token the server would refuse every report.
button.hidden = !token;

// Opened again, the app would still show this page.
document.addEventListener('visibilitychange', () => {
  if (!document.hidden && location.protocol === 'https:') location.replace('./');
});

button.addEventListener('click', async () => {
  if (++taps > MOST_TAPS || isSending) return button.classList.add('disabled');
  isSending = true;
  button.textContent = '正在发送...';
  button.classList.add('sending');

  const { Status, Message } = await sendReport().catch(() => ({ Status: false, Message: '网络错误' }));
  isSending = false;
  button.textContent = Status ? '发送成功' : '发送失败，点击重试';
  button.classList.remove('sending');
  if (!Status || taps < MOST_TAPS - 1) button.classList.remove('disabled');
  messageArea.textContent = Status ? '' : Message;
  messageArea.hidden = !messageArea.textContent;
});

async function sendReport() {
  const Timestamp = Math.floor(Date.now() / 1000);
  const Data = JSON.stringify({
    Address: 'start-error.html',
    Message: '应用启动失败',
    Detail: '应用启动失败，可能是打包时启动页未放入 www 目录，导致安装包无法启动，也可能是网络不通',
  });
  const Sign = md5(`${Data}${Timestamp}${token}`);
  const fields = {
    Timestamp,
    Token: token,
    Method: 'ApiLogUrl-Error-Add',
    Data,
    Sign,
    'x-requested-with': 'XMLHttpRequest',
  };
  const response = await fetch(`${apiUrl}/Home/Proxy`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8' },
    body: Object.entries(fields)
      .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
      .join('&'),
  });
  const text = await response.text();
  const failure = { Status: false, Message: text };
  try {
    return (response.status < 400 && JSON.parse(text)) || failure;
  } catch {
    return failure;
  }
}
