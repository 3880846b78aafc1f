import { gridRows, letterGroups } from '@app/shared/city-picker/city-layout';
import { CardBinEntity } from '../../passengers/passenger.models';

/** Arranges the banks like the places of a city picker: the hot ones, and all by letter, with each name once. */
export function bankIndex(banks: readonly CardBinEntity[]) {
  const entries = banks.map((bank) => {
    const Tag = bank.Tag?.charAt(0).toUpperCase() ?? '';
    const label = bank.Name ?? '';
    return { label, city: { Code: label, FirstLetter: Tag, bank: { ...bank, Tag } } };
  });
  return { hot: gridRows(entries.filter(({ city }) => city.bank.Description === 'T')), groups: letterGroups(entries) };
}
