import { readLocal, writeLocal } from '@app/core/storage/local-storage';
import { CodedCity } from './city-picker.models';

const LIMIT = 12;

/** The places chosen last on this device, newest first. */
export class CityHistory<City extends CodedCity> {
  histories: City[];

  constructor(private readonly key: string) {
    this.histories = this.read();
  }

  /** Until the history is full, a known place stays where the thumb expects it. */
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
