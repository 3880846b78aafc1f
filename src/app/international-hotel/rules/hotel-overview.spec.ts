import { overviewOf } from './hotel-overview';

const MORE = "...<span class='open-close-arrow'></span>";
const letters = (count: number) => '店'.repeat(count);

describe('overviewOf', () => {
  it.each([
    ['42 characters', letters(42), letters(42)],
    ['43 characters', letters(43), letters(42) + MORE],
    ['a short element', '<p>近</p>', '<p>近</p>'],
    ['a long element', `<p>${letters(50)}</p>`, `<p>${letters(39)}${MORE}</p>`],
    ['an element after text', '近<B>海</b>', `近<B>海</b>${MORE}</B>`],
    ['a cut through a tag', `${letters(38)}<img src="x" onerror="y">`, letters(38) + MORE],
  ])('%s', (_, text, overview) => expect(overviewOf(text)).toBe(overview));
});
