import { Directive, ElementRef, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LanguageHelper } from '@app/core/language/language-helper';

const CHARACTERS_PER_STEP = 22;
const STEP_MS = 2000;
const MOST_STEPS = 5;

/** A tap on a text that is cut off shows the whole of it in a toast. */
@Directive({ selector: '[appShowtip]', host: { '(click)': 'showTip()' } })
export class ShowtipDirective {
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;

  async showTip(): Promise<void> {
    const text = this.host.textContent.trim();
    if (!isCutOff(text, this.host)) return;
    try {
      await AppHelper.loadDialogs();
      const shown = await AppHelper.toastController.getTop();
      await (shown ? shown.dismiss() : presentTip(text));
    } catch (error) {
      console.error(error);
    }
  }
}

function isCutOff(text: string, host: HTMLElement): boolean {
  const { fontFamily, fontSize, fontWeight, fontVariantNumeric, letterSpacing, paddingLeft, paddingRight } =
    getComputedStyle(host);
  const ruler = document.createElement('span');
  Object.assign(ruler.style, {
    fontFamily,
    fontSize,
    fontWeight,
    fontVariantNumeric,
    letterSpacing,
    paddingLeft,
    paddingRight,
  });
  Object.assign(ruler.style, { position: 'fixed', visibility: 'hidden', whiteSpace: 'nowrap' });
  ruler.textContent = text;
  document.body.append(ruler);
  const overhang = ruler.getBoundingClientRect().width - host.getBoundingClientRect().width;
  ruler.remove();
  return overhang > 0.1;
}

async function presentTip(message: string): Promise<void> {
  const steps = Math.floor(message.length / CHARACTERS_PER_STEP) || 1;
  const toast = await AppHelper.toastController.create({
    message,
    duration: STEP_MS * Math.min(steps, MOST_STEPS),
    position: 'middle',
    keyboardClose: true,
    buttons: [{ text: LanguageHelper.getCloseTip(), side: 'end', role: 'cancel' }],
  });
  toast.addEventListener('click', () => toast.dismiss());
  await toast.present();
}
