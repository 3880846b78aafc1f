export interface PayWay {
  label: string;
  /** "ali", "wechat" or "quickexpress". */
  value: string;
}

export enum PayKind {
  Ali = '2',
  Wechat = '3',
  Quick = '6',
}

/** The thing to pay for: an order, or with a `key` one item of it. */
export interface Bill {
  orderId: string;
  key?: string;
}

/** A bill with options for the payment. */
export interface PayCall extends Bill {
  /** Without it the traveller is asked how to pay. */
  kind?: PayKind;
  /** Another server method that creates the payment. */
  method?: string;
  /** Uses the server's payment page instead of a payment app. */
  isOnPayPage?: boolean;
  /** Called when the payment page of the mini program ends, or when WeChat's browser fails. It does not prove a payment. */
  onResult?: (result: string) => void;
}

/** A create request that its caller has made ready. */
export interface PayRequest {
  Method?: string;
  Data?: unknown;
}

/** "unknown": the user may have paid, so he must not be asked to pay again. */
export type PayOutcome = 'paid' | 'unpaid' | 'unknown';

/** "cancelled": nothing was paid, and nothing can be paid any more. */
export type BillOutcome = PayOutcome | 'cancelled';

/** How a payment ended at its provider. */
export interface ProviderReport {
  /**
   * "paid": the user has paid, or may have paid. "closed": the provider's page has closed without a result.
   * "abandoned": the user has not paid.
   */
  end: 'paid' | 'closed' | 'abandoned';
  /** The number of the payment, with which the server can process it. */
  OutTradeNo?: string;
}

/** A provider's message about a payment. */
export interface PayMessage {
  timeStamp: number;
  message: unknown;
  remark?: string;
}

/** In a browser, the payment page replaces the app. */
export interface Departure {
  /** It holds the login ticket: never log or store it. */
  payPageUrl: string;
}

export interface PayCreateData {
  Channel: 'App';
  Type: PayKind;
  OrderId: string;
  IsApp: boolean;
  Key?: string;
  CreateType?: 'App' | 'Mini' | 'JsSdk' | 'Mobile';
  DataType?: 'json';
  OpenId?: string | null;
}

export interface CreatedPayment {
  Status?: boolean;
  Message?: string;
  Code?: string;
  Number?: string;
  /** The order text for the Alipay app. */
  Body?: string;
  /** The quick-pay page. */
  Url?: string;
}

export type WechatAppPayment = Record<
  'appid' | 'partnerid' | 'prepayid' | 'package' | 'noncestr' | 'timestamp' | 'sign',
  string
>;

export type WechatWebPayment = Record<'timeStamp' | 'nonceStr' | 'package' | 'signType' | 'paySign', string>;
