import { BarChart, LineChart, PieChart } from 'echarts/charts';
import { DatasetComponent, GridComponent, LegendComponent, TitleComponent, TooltipComponent } from 'echarts/components';
import { EChartsType, init, use } from 'echarts/core';
import { CanvasRenderer } from 'echarts/renderers';

const CHARTS = [BarChart, LineChart, PieChart];
const ACCESSORIES = [DatasetComponent, GridComponent, LegendComponent, TitleComponent, TooltipComponent];
const SERIES_COLORS = ['primary', 'success', 'warning', 'danger', 'medium'];

/** Creates a chart in the current theme colours. A canvas cannot use CSS variables, so a theme change needs a new chart. */
export function createChart(element: HTMLElement): EChartsType {
  use([...CHARTS, ...ACCESSORIES, CanvasRenderer]);
  const token = (name: string) => getComputedStyle(element).getPropertyValue(name);
  const text = { color: token('--ui-text-2') };
  const line = { lineStyle: { color: token('--ui-line') } };
  const axis = { axisLabel: text, axisLine: line, splitLine: line };
  return init(element, {
    color: SERIES_COLORS.map((name) => token(`--ion-color-${name}`)),
    title: { textStyle: text },
    legend: { textStyle: text },
    pie: { label: text },
    categoryAxis: axis,
    valueAxis: axis,
  });
}
