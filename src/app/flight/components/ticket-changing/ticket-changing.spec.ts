import { render } from '@testing/render';
import { TicketChangingComponent } from './ticket-changing.component';

describe('the change rules', () => {
  it('keeps the line breaks of the supplier and removes unsafe markup', () => {
    vi.spyOn(console, 'warn').mockImplementation(() => undefined);
    const Explain = '改签免费\\n退票10%\\n<img onerror="alert(1)">';
    const { element } = render(TicketChangingComponent, { cabin: { Cabin: { Explain } } });
    expect(element.querySelectorAll('br')).toHaveLength(2);
    expect(element.innerHTML).not.toContain('onerror');
  });
});
