import { Component, ViewChild, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Params, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { MyCalendarComponent, MyCalendarDay } from '@app/shared/calendar/my-calendar/my-calendar.component';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';

const OUTSIDE_ADDRESS = /^\s*([a-z][\w+.-]*:|\/\/)/i;

// In a "path://" link, the parameter names are in lower case.
function backRouteIn(parameters: Params): string {
  const route = String(Object.entries(parameters).find(([name]) => /^backRouteUrl$/i.test(name))?.[1] ?? '');
  return OUTSIDE_ADDRESS.test(route) ? '' : route;
}

/** Lets the user pick a day and opens the route from the link with this day. */
@Component({
  selector: 'app-open-my-calendar',
  template: `
    <app-back-button style="display: none" />
    <app-my-calendar (dateSelect)="onDateSelect($event)" />
  `,
  imports: [BackButtonComponent, MyCalendarComponent],
})
export class OpenMyCalendarPage {
  @ViewChild(BackButtonComponent) private backButton?: BackButtonComponent;
  private readonly router = inject(Router);
  private readonly navController = inject(NavController);
  private backRouteUrl = '';

  constructor() {
    inject(ActivatedRoute)
      .queryParams.pipe(takeUntilDestroyed())
      .subscribe((query) => (this.backRouteUrl = backRouteIn(query)));
  }

  protected async onDateSelect(day?: MyCalendarDay): Promise<void> {
    if (!this.backRouteUrl) return this.backButton?.popToPrePage();
    const address = this.router.parseUrl(this.backRouteUrl);
    address.queryParams = day ? { date: day.date } : {};
    await this.navController.navigateBack(this.router.serializeUrl(address));
  }
}
