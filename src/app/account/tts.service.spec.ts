import { fakeShell, fakeUserAgent } from '@testing/fakes';
import { TtsService } from './tts.service';

describe('TtsService', () => {
  it('speaks only when it is enabled, and stores this setting', async () => {
    const speak = vi.fn().mockRejectedValue('no engine');
    fakeShell({ TTS: { speak } });
    await new TtsService().speak('一');
    new TtsService().setEnabled(true);
    await new TtsService().speak('二');
    new TtsService().setEnabled(false);
    await new TtsService().speak('三');
    expect(speak.mock.calls).toEqual([[{ text: '二', locale: 'zh-CN', rate: 1 }]]);
  });

  it('skips a text only if it is repeated within 300 ms', async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const spoken: unknown[] = [];
    fakeShell({ TTS: { speak: async ({ text }) => spoken.push(text) } });
    const service = new TtsService();
    service.setEnabled(true);
    for (const text of ['一', '一', '二']) await service.speak(text);
    vi.advanceTimersByTime(300);
    await service.speak('二');
    expect(spoken).toEqual(['一', '二', '二']);
  });

  it('sets no speech rate on an iPhone, where 1 is the fastest', async () => {
    const speak = vi.fn().mockResolvedValue('');
    fakeUserAgent('iPhone');
    fakeShell({ TTS: { speak } });
    const service = new TtsService();
    service.setEnabled(true);
    await service.speak('一');
    expect(speak).toHaveBeenCalledWith({ text: '一', locale: 'zh-CN' });
  });
});
