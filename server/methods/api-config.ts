import { Methods, TOKEN, openMethod } from '../protocol';

export const apiConfigMethods: Methods = {
  // The `ApiHomeUrl` methods have an address of their own, all others go through the proxy. So tests cover both ways.
  '/home/apiconfig': openMethod(({ origin }) => ({ Token: TOKEN, Urls: { ApiHomeUrl: `${origin}/api-home` } }), {
    isSigned: false,
  }),
};
