type Fields = Record<string, unknown>;

const isObject = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Merges the changes into the record. Lists and plain values are replaced as a whole. */
const mergeFields = (record: Fields, changes: Fields): Fields => ({
  ...record,
  ...Object.fromEntries(
    Object.entries(changes).map(([name, value]) => {
      const old = record[name];
      return [name, isObject(old) && isObject(value) ? mergeFields(old, value) : value];
    }),
  ),
});

/** Returns undefined for an app edition that uses its built-in record. */
type Provider = (origin: string, appType: string) => object | undefined;

/** The records of the configuration service. For records missing here, the app uses its built-in ones. */
export class Settings {
  private readonly defaults = new Map<string, Provider>();
  private readonly records = new Map<string, object>();
  private readonly changes = new Map<string, Fields>();

  /** Registers a default record, used until a test sets another one. URLs in it start with `origin`. */
  provide(name: string, record: Provider) {
    this.defaults.set(name, record);
  }

  put(name: string, record?: object) {
    this.changes.delete(name);
    if (record) this.records.set(name, record);
    else this.records.delete(name);
  }

  /** Changes single fields and keeps the rest of the record. */
  change(name: string, changes: object) {
    this.changes.set(name, mergeFields(this.changes.get(name) ?? {}, changes as Fields));
  }

  find(name: string, origin = '', appType = ''): object | undefined {
    const record = this.records.get(name) ?? this.defaults.get(name)?.(origin, appType);
    const changes = this.changes.get(name);
    return changes ? mergeFields((record ?? {}) as Fields, changes) : record;
  }

  /** Whether instant cash can pay an entry fee. */
  get extraCash(): boolean {
    const record = this.find('vevo_app_config');
    return record !== undefined && 'extraCashEnabled' in record && record.extraCashEnabled === true;
  }
}
