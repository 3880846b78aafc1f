import { Injectable } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { SpeechOptions, shellPlugin } from '@app/core/shell';

const ENABLED_KEY = 'tts_enabled';
const REPEAT_PAUSE = 300;

/** Reads short texts aloud if the user has enabled it and the shell supports it. */
@Injectable({ providedIn: 'root' })
export class TtsService {
  // On an iPhone, 1 is the fastest rate, so the default rate is used there.
  private options: SpeechOptions = { locale: 'zh-CN', ...(AppHelper.isIos() ? {} : { rate: 1 }) };
  private enabled = !!AppHelper.getStorage(ENABLED_KEY);
  private lastspeekwords?: string;
  private lastspeektime = 0;

  getEnabled(): boolean {
    return this.enabled;
  }

  setEnabled(enabled = false): void {
    this.enabled = enabled;
    AppHelper.setStorage(ENABLED_KEY, enabled);
  }

  setTTSOptions(options: SpeechOptions): void {
    this.options = { ...this.options, ...options };
  }

  /** Resolves when the text has been spoken, and also when it could not be. */
  async speak(speech: string | SpeechOptions): Promise<void> {
    const plugin = this.enabled && (await shellPlugin('TTS'));
    if (!plugin) return;
    const options = { ...this.options, ...(typeof speech === 'string' ? { text: speech } : speech) };
    if (options.text === this.lastspeekwords && Date.now() - this.lastspeektime < REPEAT_PAUSE) return;
    this.lastspeekwords = options.text;
    this.lastspeektime = Date.now();
    await plugin.speak(options).catch(() => undefined);
  }

  async stop(): Promise<unknown> {
    return (await shellPlugin('TTS'))?.stop();
  }

  async checkLanguage(): Promise<unknown> {
    return (await shellPlugin('TTS'))?.checkLanguage();
  }

  async openInstallTts(): Promise<unknown> {
    return (await shellPlugin('TTS'))?.openInstallTts();
  }
}
