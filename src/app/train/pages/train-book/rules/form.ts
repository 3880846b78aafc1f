import { Checks, usualChecks } from '@app/booking/form/checks';
import { BookingProduct } from '@app/booking/form/form.models';
import { InitialAnswer } from '@app/booking/form/initial-answer';
import { isSameId } from '@app/core/models/same-id';
import { TrainPassengerBookInfo as Entry } from '../../../train.models';
import { TrainCombinedInfoModel as Block, TrainBookForm } from '../train-book.models';
import { TrainBookStyle } from './styles';

export const trainProduct = (style: TrainBookStyle): BookingProduct<Entry, Block> => ({
  travelType: 'Train',
  approvalTypeOf: (tmc) => tmc.TrainApprovalType,
  payTypeOf: (tmc) => tmc.TrainPayType,
  verdictOf: (entry) => entry.bookInfo?.trainPolicy,
  blockOf: (usual, answer) => ({
    ...usual,
    train: usual.modal.bookInfo?.trainEntity ?? {},
    seat: usual.modal.bookInfo?.selectedSeat ?? {},
    brokenRules: style.showRules(usual.modal.bookInfo?.trainPolicy?.Rules ?? []),
    isAllowSelectApprove: usual.isAllowSelectApprove && !usual.modal.exchangeInfo,
    isOtherCostCenter: style.takesTypedAllocation,
    isOtherOrganization: style.takesTypedAllocation,
    ...insuranceFields(usual.modal, answer, style),
  }),
});

function insuranceFields({ id = '', passenger, bookInfo }: Entry, answer: InitialAnswer, style: TrainBookStyle) {
  const products = style.isInsurable(bookInfo?.trainEntity?.StartTime) ? (answer.Insurances[id] ?? []) : [];
  const forcedId = Number(passenger?.Policy?.TrainForceInsuranceId);
  const disabled = !!forcedId && style.isInsuranceForced(answer.Tmc);
  const forced = products.find(({ Id }) => isSameId(Id, forcedId)) ?? products.at(0);
  return {
    insuranceProducts: products.map((insuranceResult) => ({ insuranceResult, disabled, showDetail: false })),
    selectedInsuranceProductId: disabled ? forced?.Id : undefined,
  };
}

export function presetPayType(form: TrainBookForm, answer: InitialAnswer, style: TrainBookStyle): void {
  if (style.keepsUnofferedPayType && answer.PayTypes) form.orderTravelPayType = form.tmc.TrainPayType || undefined;
}

const { credentialType, ...others } = usualChecks;

export const trainChecks: Checks<Block> = others;
