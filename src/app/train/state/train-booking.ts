import { Injectable } from '@angular/core';
import { barePolicy } from '@app/booking/form/bare-policy';
import { PATIENT, injectBookingCalls } from '@app/booking/form/booking-calls';
import { withBookingDefaults } from '@app/booking/form/initial-answer';
import { ResponseEntity } from '@app/core/api/api.models';
import { injectRequests } from '@app/core/api/requests';
import { BookResult, OrderBookDto } from '@app/tmc/models/booking.models';
import { TrainInitialAnswer, TrainPassengerDto } from '../train-booking.models';

const INITIALIZE = 'TmcApiBookUrl-Train-Initialize';
const BOOK = 'TmcApiBookUrl-Train-Book';

type Request = OrderBookDto<TrainPassengerDto>;

/** The requests with which the booking pages turn chosen trains into an order, or into the change of a ticket. */
@Injectable({ providedIn: 'root' })
export class TrainBooking {
  private readonly calls = injectBookingCalls();
  private readonly requests = injectRequests();

  async getInitializeBookDto(request: Request): Promise<TrainInitialAnswer> {
    const Passengers = request.Passengers.map((passenger) => ({ ...passenger, Policy: barePolicy(passenger.Policy) }));
    const Data = { ...request, Passengers };
    const answer = await this.requests.data<Partial<TrainInitialAnswer> | null>(INITIALIZE, Data, PATIENT);
    return withBookingDefaults(answer, 'train');
  }

  /** Returns the whole response, even after a refusal: its `Code` tells what the railway requires. */
  async bookTrain(request: Request): Promise<ResponseEntity<BookResult | null>> {
    const answer = await this.requests.envelope<BookResult | null>(
      BOOK,
      await this.calls.withChannel(request),
      PATIENT,
    );
    const { Status, Code, Message, Data } = answer;
    // Only these fields, because the response may contain the request with the railway password.
    this.calls.logIfNoOrder(BOOK, { Status, Code, Message, TradeNo: String(Data?.TradeNo) });
    return answer;
  }

  async exchangeBook(request: Request): Promise<BookResult | null> {
    return this.requests.data('TmcApiBookUrl-Train-ExchangeBook', await this.calls.withChannel(request), PATIENT);
  }
}
