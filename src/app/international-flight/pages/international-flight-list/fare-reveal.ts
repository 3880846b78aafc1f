import { Timers } from '@app/core/async/timers';
import { FlightRouteEntity } from '../../international-flight.models';

const farePageSize = 15;

export function closeFares(route: FlightRouteEntity): void {
  route.isShowFares = false;
  route.vmFares = [];
}

/** Puts a route's fares on screen in batches, so that a long list opens at once. Create it in a field initialiser. */
export class FareReveal {
  private readonly timers = new Timers();

  open(route: FlightRouteEntity): void {
    this.timers.cancelAll();
    route.isShowFares = true;
    this.show(route, farePageSize, 500);
  }

  private show(route: FlightRouteEntity, count: number, pause: number): void {
    const { flightFares = [], isShowFares } = route;
    if (!isShowFares) return;
    route.vmFares = flightFares.slice(0, count);
    if (count < flightFares.length) this.timers.after(pause, () => this.show(route, count + farePageSize, 100));
  }
}
