import { inject } from '@angular/core';
import { LOADING } from '@app/core/api/requests';
import { UserScope } from '@app/core/identity/user-scope';
import { LogService } from '@app/core/log/log.service';
import { BookResult } from '@app/tmc/models/booking.models';
import { TmcService } from '@app/tmc/tmc.service';

const NO_ORDER = '0';

/** For the requests that initialise and book: the suppliers behind them are slow. */
export const PATIENT = { ...LOADING, Timeout: 60 };

/** The steps before and after the Book request, which are the same for every product. */
export function injectBookingCalls() {
  const logService = inject(LogService);
  const tmcService = inject(TmcService);
  const userScope = inject(UserScope);
  return {
    async withChannel<Request extends object>(request: Request) {
      return { ...request, Channel: await userScope.keep(tmcService.getChannel()) };
    },

    /** Logs the whole `answer`, with a tag that begins with `product`. */
    logIfNoOrder<Answer extends BookResult>(Method: string, answer: Answer, product = ''): void {
      if (String(answer.TradeNo) !== NO_ORDER) return;
      const Tag = `${product}订单下单异常 返回的订单号${NO_ORDER}`;
      logService.addException({ Tag, Error: answer, Method, Message: answer.Message });
    },
  };
}
