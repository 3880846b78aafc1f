/** Passed between pages as the query parameter `tabId`. */
export enum ProductItemType {
  plane = 1,
  train = 2,
  hotel = 3,
  insurance = 4,
  more = 5,
  waitingApprovalTask = 6,
  car = 7,
}

export interface ProductItem {
  label: string;
  labelEn: string;
  value: ProductItemType;
  imageSrc: string;
  isDisplay: boolean;
}

/** The server's name of a product. */
export type OrderType = 'Flight' | 'Train' | 'Hotel' | 'Car';

function tab(label: string, labelEn: string, value: ProductItemType, picture: string, isDisplay = true): ProductItem {
  return { label, labelEn, value, imageSrc: `assets/svgs/product-${picture}.svg`, isDisplay };
}

export const ProductTabs: readonly Readonly<ProductItem>[] = [
  tab('机票', 'Flight', ProductItemType.plane, 'plane1'),
  tab('酒店', 'Hotel', ProductItemType.hotel, 'hotel1'),
  tab('火车票', 'Train', ProductItemType.train, 'train1'),
  tab('用车', 'Car', ProductItemType.car, 'retalCar1'),
  tab('保险', 'Insurance', ProductItemType.insurance, 'insurance', false),
];

/** The products that have an order list. */
export const DISPLAYED_TABS = ProductTabs.filter(({ isDisplay }) => isDisplay);

const ORDER_TYPES: Record<ProductItemType, OrderType> = {
  [ProductItemType.plane]: 'Flight',
  [ProductItemType.train]: 'Train',
  [ProductItemType.hotel]: 'Hotel',
  [ProductItemType.car]: 'Car',
  // These have no order list.
  [ProductItemType.insurance]: 'Flight',
  [ProductItemType.more]: 'Flight',
  [ProductItemType.waitingApprovalTask]: 'Flight',
};

export const orderTypeOf = (product: ProductItemType): OrderType => ORDER_TYPES[product];
