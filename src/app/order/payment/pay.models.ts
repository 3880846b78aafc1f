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

/** What is paid: an order, or with a key one item of it. */
export interface Bill {
  orderId: string;
  key?: string;
}

/** A bill, with what its caller wants done otherwise than usual. */
export interface PayCall extends Bill {
  /** Without it the traveller is asked how to pay. */
  kind?: PayKind;
  /** Another server method that creates the payment. */
  method?: string;
  /** Leaves out the payment apps. */
  isOnPayPage?: boolean;
  /** Hears the end of the mini program's pay page, and a failure in WeChat's browser. It proves no payment. */
  onResult?: (result: string) => void;
}

/** A create request that its caller has made ready. */
export interface PayRequest {
  Method?: string;
  Data?: unknown;
}

/** "unknown": money may have moved, so nobody must be asked to pay again. */
export type PayOutcome = 'paid' | 'unpaid' | 'unknown';

/** "cancelled": nothing was paid, and nothing can be paid any more. */
export type BillOutcome = PayOutcome | 'cancelled';

/** How the payment provider left a payment. */
export interface ProviderReport {
  /**
   * "paid": the provider says so. "closed": its page has gone without a word.
   * "abandoned": no money has moved.
   */
  end: 'paid' | 'closed' | 'abandoned';
  /** The name under which the server can be asked to process the payment. */
  OutTradeNo?: string;
}

/** What a provider has said of a payment. */
export interface PayMessage {
  timeStamp: number;
  message: unknown;
  remark?: string;
}

/** A browser pays by leaving the app. */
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
