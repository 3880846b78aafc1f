import {
  Component,
  DestroyRef,
  ElementRef,
  Input,
  NgZone,
  OnChanges,
  OnDestroy,
  OnInit,
  SimpleChanges,
  inject,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { EChartsCoreOption, EChartsType } from 'echarts/core';
import { Timers } from '@app/core/async/timers';
import { ThemeService } from '@app/core/theme/theme.service';

const WAIT_FOR_SIZE_MS = 11_000;

/** A bar, line or pie chart that fills its parent. */
@Component({
  selector: 'app-echart',
  template: '',
  styles: `
    :host {
      display: block;
      width: 100%;
      height: 100%;
      overflow: hidden;
    }
  `,
})
export class EchartComponent implements OnChanges, OnInit, OnDestroy {
  @Input() option?: EChartsCoreOption | null;
  @Input() isLoading = true;

  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly zone = inject(NgZone);
  private readonly destroyRef = inject(DestroyRef);
  private readonly themeService = inject(ThemeService);
  private readonly sizeTimer = new Timers();
  private readonly observer = new ResizeObserver(() => this.resize());
  private isWaitingForSize = true;
  private chart?: EChartsType;

  ngOnChanges({ option, isLoading }: SimpleChanges): void {
    if (option) this.update();
    if (isLoading && this.isLoading) this.shoLoading();
    else if (isLoading) this.hideLoading();
  }

  ngOnInit(): void {
    this.themeService
      .getModeSource()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => {
        this.dispose();
        void this.initChart();
      });
  }

  ngOnDestroy(): void {
    this.dispose();
  }

  async initChart(): Promise<void> {
    const { createChart } = await import('./chart-library');
    if (this.chart || this.destroyRef.destroyed) return;
    this.zone.runOutsideAngular(() => {
      this.chart = createChart(this.host);
      this.update();
      this.shoLoading();
      this.isWaitingForSize = true;
      this.sizeTimer.after(WAIT_FOR_SIZE_MS, () => this.stopWaiting());
      this.observer.observe(this.host);
    });
  }

  update(): void {
    const { option } = this;
    if (!option) return;
    this.clear();
    this.draw((chart) => chart.setOption(option));
    this.hideLoading();
  }

  clear(): void {
    this.draw((chart) => chart.clear());
  }

  shoLoading(): void {
    const color = getComputedStyle(this.host).getPropertyValue('--ion-color-primary');
    this.draw((chart) => chart.showLoading({ text: '', color, maskColor: 'transparent' }));
  }

  hideLoading(): void {
    this.draw((chart) => chart.hideLoading());
  }

  resize(): void {
    const { clientWidth: width, clientHeight: height } = this.host;
    if (!width || !height) return;
    this.draw((chart) => chart.resize({ width, height }));
    this.stopWaiting();
  }

  /** Runs once: a later resize must not hide a loading animation that the page has started. */
  private stopWaiting(): void {
    if (this.isWaitingForSize) this.hideLoading();
    this.isWaitingForSize = false;
  }

  /** Runs outside the zone. Otherwise each frame of an animation would trigger change detection. */
  private draw(work: (chart: EChartsType) => void): void {
    this.zone.runOutsideAngular(() => this.chart && work(this.chart));
  }

  private dispose(): void {
    this.sizeTimer.cancelAll();
    this.observer.disconnect();
    this.chart?.dispose();
    this.chart = undefined;
  }
}
