import { Methods, TOKEN, openMethod } from '../protocol';

export const apiConfigMethods: Methods = {
  // One family has an address of its own, so that both roads to a method are in use.
  '/home/apiconfig': openMethod(({ origin }) => ({ Token: TOKEN, Urls: { ApiHomeUrl: `${origin}/api-home` } }), {
    isSigned: false,
  }),
};
