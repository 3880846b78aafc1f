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
    const others = this.histories.filter(({ Code }) => Code !== city.Code);
    const isKnown = others.length < this.histories.length;
    if (!isKnown || this.histories.length >= LIMIT) this.histories = [city, ...others].slice(0, LIMIT);
    try {
      localStorage.setItem(this.key, JSON.stringify(this.histories));
    } catch (error) {
      console.warn(error);
    }
  }

  clear(): void {
    this.histories = [];
    localStorage.removeItem(this.key);
  }

  private read(): City[] {
    try {
      const stored: unknown = JSON.parse(localStorage.getItem(this.key) ?? '[]');
      return Array.isArray(stored) ? stored.filter(Boolean) : [];
    } catch {
      return [];
    }
  }
}
