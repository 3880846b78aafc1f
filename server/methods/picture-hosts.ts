import { FAILING_HOST, WORKING_HOST } from '../pages/pictures';
import { Methods, openMethod } from '../protocol';

export const pictureHostMethods: Methods = {
  'ApiHomeUrl-Home-GetImageRecoverAddress': openMethod(({ origin }) => ({
    DefaultUrl: `${origin}${WORKING_HOST}default.svg`,
    Nodes: [FAILING_HOST, WORKING_HOST].map((host) => ({ Url: origin + host, GroupName: 'pictures', IsNormal: true })),
  })),
};
