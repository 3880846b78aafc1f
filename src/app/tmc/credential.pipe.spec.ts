import { CredentialPipe } from './credential.pipe';

describe('CredentialPipe', () => {
  it.each([
    [3, '港澳通行证'],
    ['10', '外国人永久居留身份证'],
    [11, 11],
    [0, 0],
    ['护照', '护照'],
  ])('shows %s as %s', (value, shown) => {
    expect(new CredentialPipe().transform(value)).toBe(shown);
  });
});
