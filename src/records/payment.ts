/** A picture that proves a bank transfer. */
export interface VoucherPicture {
  type: 'image';
  /** Stored key. */
  value: string;
  name: string;
  url: '';
  data: object;
}

/** How the server wants a charge to be paid. */
export interface ChargeData {
  charge: {
    paid: boolean;
    /** Cents. */
    amount: number;
    /** Key of the page that opens after the payment, with its query. */
    lumapp_return_url?: string;
  };
  /** For Alipay. */
  app_pay_url?: string;
  /** For WeChat. */
  app_pay_params?: Record<'partnerid' | 'prepayid' | 'noncestr' | 'timestamp' | 'package' | 'sign', string>;
}
