import { getInstanceByDom } from 'echarts/core';
import { render, settle } from '@testing/render';
import { EchartComponent } from './echart.component';

const pie = (...data: number[]) => ({ type: 'pie', data });

describe('EchartComponent', () => {
  it('resizes with its element, replaces its option, and is disposed with the component', async () => {
    const { fixture, element } = render(EchartComponent, { option: { series: [pie(1), pie(2)] } });
    element.style.cssText = 'width: 300px; height: 200px';
    const chart = await vi.waitUntil(() => getInstanceByDom(element));
    element.style.width = '250px';
    await expect.poll(() => [chart.getWidth(), chart.getHeight()]).toEqual([250, 200]);
    fixture.componentRef.setInput('option', { series: [pie(3)] });
    await expect.poll(() => chart.getOption()['series']).toMatchObject([pie(3)]);
    fixture.destroy();
    expect(chart.isDisposed()).toBe(true);
  });

  it('hides the loading animation after a timeout if the element has no size', async () => {
    await import('./chart-library');
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const { component, element } = render(EchartComponent);
    element.style.display = 'none';
    await component.initChart();
    const hideLoading = vi.spyOn(component, 'hideLoading');
    await settle();
    await component.initChart();
    vi.advanceTimersByTime(10_000);
    expect(hideLoading).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1000);
    expect(hideLoading).toHaveBeenCalled();
  });

  it('creates no chart if the component is destroyed while the library loads', async () => {
    const { fixture, component, element } = render(EchartComponent);
    const started = component.initChart();
    fixture.destroy();
    await started;
    expect(getInstanceByDom(element)).toBeUndefined();
  });
});
