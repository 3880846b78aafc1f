import { readLocal, writeLocal } from '@app/core/storage/local-storage';
import { CodedCity } from './city-picker.models';

const LIMIT = 12;

/** The places chosen last on this device. New ones come first. */
export class CityHistory<City extends CodedCity> {
  histories: City[];

  constructor(private readonly key: string) {
    this.histories = this.read();
  }

  /** While the history is not full, a place that is already in it keeps its position, where the user expects it. */
  add(city: City): void {
    const others = this.histories.filter(({ Code }) => String(Code) !== String(city.Code));
    const isKnown = others.length < this.histories.length;
    if (!isKnown || this.histories.length >= LIMIT) this.histories = [city, ...others].slice(0, LIMIT);
    writeLocal(this.key, JSON.stringify(this.histories));
  }

  clear(): void {
    this.histories = [];
    writeLocal(this.key, null);
  }

  private read(): City[] {
    try {
      const stored: unknown = JSON.parse(readLocal(this.key) ?? '[]');
      return Array.isArray(stored) ? stored.filter(Boolean) : [];
    } catch {
      return [];
    }
  }
}
