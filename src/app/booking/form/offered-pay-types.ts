import { OrderTravelPayType } from '@app/tmc/models/order.models';

export interface PayTypeOption {
  label: string;
  value: OrderTravelPayType;
}

/**
 * The pay types of an initialise answer, in the order of their values.
 * Each of the `limits` is a list of labels or enum names, joined by ",". A pay type is offered if any of them allows it.
 */
export function offeredPayTypes(
  payTypes: Record<string, string>,
  limits: readonly (string | undefined)[] = [],
): PayTypeOption[] {
  const allowed = limits.flatMap((limit) => limit?.split(',') ?? []).filter(Boolean);
  return Object.entries(payTypes)
    .map(([value, label]) => ({ label, value: Number(value) }))
    .filter(
      ({ label, value }) => !allowed.length || allowed.includes(label) || allowed.includes(OrderTravelPayType[value]),
    )
    .sort((one, other) => one.value - other.value);
}

/** The company's usual pay type, if it is on offer. */
export function getDefaultPayType(options: readonly PayTypeOption[], usual: unknown): OrderTravelPayType | undefined {
  return options.find(({ value }) => value === Number(usual))?.value;
}
