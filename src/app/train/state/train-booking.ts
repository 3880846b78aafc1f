import { Injectable, inject } from '@angular/core';
import { ResponseEntity } from '@app/core/api/api.models';
import { LOADING, injectRequests } from '@app/core/api/requests';
import { UserScope } from '@app/core/identity/user-scope';
import { LogService } from '@app/core/log/log.service';
import { barePolicy } from '@app/tmc/booking/bare-policy';
import { withBookingDefaults } from '@app/tmc/booking/initial-answer';
import { BookResult, OrderBookDto } from '@app/tmc/models/booking.models';
import { TmcService } from '@app/tmc/tmc.service';
import { TrainInitialAnswer, TrainPassengerDto } from '../train-booking.models';

const INITIALIZE = 'TmcApiBookUrl-Train-Initialize';
const BOOK = 'TmcApiBookUrl-Train-Book';
const PATIENT = { ...LOADING, Timeout: 60 };
const NO_ORDER = '0';

type Request = OrderBookDto<TrainPassengerDto>;

/** The requests with which the booking pages turn chosen trains into an order, or into the change of a ticket. */
@Injectable({ providedIn: 'root' })
export class TrainBooking {
  private readonly logService = inject(LogService);
  private readonly requests = injectRequests();
  private readonly tmcService = inject(TmcService);
  private readonly userScope = inject(UserScope);

  async getInitializeBookDto(request: Request): Promise<TrainInitialAnswer> {
    const Passengers = request.Passengers.map((passenger) => ({ ...passenger, Policy: barePolicy(passenger.Policy) }));
    const Data = { ...request, Passengers };
    const answer = await this.requests.data<Partial<TrainInitialAnswer> | null>(INITIALIZE, Data, PATIENT);
    if (!answer) throw new Error(`${INITIALIZE} has answered nothing`);
    return withBookingDefaults(answer, 'train');
  }

  /** The whole envelope, also of a refusal: its `Code` says what the railway wants. */
  async bookTrain(request: Request): Promise<ResponseEntity<BookResult | null>> {
    const answer = await this.requests.envelope<BookResult | null>(BOOK, await this.withChannel(request), PATIENT);
    const { Status, Code, Message, Data } = answer;
    if (String(Data?.TradeNo) === NO_ORDER) {
      // Named fields only: an answer that echoes the request would bring the railway password into the log.
      const Error = { Status, Code, Message, TradeNo: NO_ORDER };
      this.logService.addException({ Tag: `订单下单异常 返回的订单号${NO_ORDER}`, Error, Method: BOOK, Message });
    }
    return answer;
  }

  async exchangeBook(request: Request): Promise<BookResult | null> {
    return this.requests.data('TmcApiBookUrl-Train-ExchangeBook', await this.withChannel(request), PATIENT);
  }

  private async withChannel(request: Request): Promise<Request> {
    return { ...request, Channel: await this.userScope.keep(this.tmcService.getChannel()) };
  }
}
