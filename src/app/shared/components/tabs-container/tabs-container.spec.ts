import { page } from 'vitest/browser';
import { render } from '@testing/render';
import { Tab, TabsContainerComponent } from './tabs-container.component';

type Kind = Tab & { label: string };

describe('TabsContainerComponent', () => {
  it.each([false, true])('emits the selected tab and scrolls it to the middle (segments: %s)', async (isSegments) => {
    const tabs = Array.from({ length: 30 }, (_, value) => ({ label: `种类${value}`, value, isActive: !value }));
    const { component } = render(TabsContainerComponent<Kind>, {
      tabs,
      isSegments,
      options: { displayNameKey: 'label', valueKey: 'value' },
    });
    const picked: Kind[] = [];
    component.activetab.subscribe((tab) => picked.push(tab));
    const tab = page.getByText('种类15');
    await tab.click({ force: true });
    await vi.waitFor(() => {
      const { left, width } = tab.element().getBoundingClientRect();
      expect(left + width / 2).toBeCloseTo(window.innerWidth / 2, -1);
    });
    expect(picked).toMatchObject([{ label: '种类15', value: 15 }]);
  });
});
