export interface Airline {
  code: string;
  name: string;
  /** The hue of its logo. */
  hue: number;
  /** The client companies have agreed fares with it. */
  hasAgreement: boolean;
}

export const airlines: Airline[] = [
  { code: 'YL', name: '云岭航空', hue: 208, hasAgreement: false },
  { code: 'BX', name: '北辰航空', hue: 150, hasAgreement: true },
  { code: 'HJ', name: '海岬航空', hue: 26, hasAgreement: false },
  { code: 'QY', name: '青原航空', hue: 282, hasAgreement: false },
  { code: 'LS', name: '岚山航空', hue: 350, hasAgreement: true },
  { code: 'XH', name: '星河航空', hue: 236, hasAgreement: false },
  { code: 'CL', name: '沧澜航空', hue: 184, hasAgreement: false },
];

export const airlineLogo = (origin: string, code: string) => `${origin}/airlines/${code.toLowerCase()}.svg`;
