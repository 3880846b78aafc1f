import { CredentialsEntity, CredentialsType, isCredentialsType } from '@app/tmc/models/credential.models';

const { Passport, HmPass, TwPass } = CredentialsType;

export const isPassportHmTwPass = (Type?: CredentialsEntity['Type']) =>
  isCredentialsType({ Type }, Passport, HmPass, TwPass);

export const isPassport = (document?: CredentialsEntity) => isPassportHmTwPass(document?.Type);

export const firstPassport = (documents: readonly CredentialsEntity[]) => documents.find(isPassport);
