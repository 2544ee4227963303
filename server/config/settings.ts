type Fields = Record<string, unknown>;

const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Lists and plain values replace the old ones whole. */
const changed = (record: Fields, changes: Fields): Fields => ({
  ...record,
  ...Object.fromEntries(
    Object.entries(changes).map(([name, value]) => {
      const old = record[name];
      return [name, isFields(old) && isFields(value) ? changed(old, value) : value];
    }),
  ),
});

/** Undefined for an edition of the app that knows its record by itself. */
type Provider = (origin: string, appType: string) => object | undefined;

/** The records of the configuration service. What is not here, the app knows by itself. */
export class Settings {
  private readonly own = new Map<string, Provider>();
  private readonly records = new Map<string, object>();
  private readonly changes = new Map<string, Fields>();

  /** A record that counts until a test puts another; addresses in it begin with the origin. */
  provide(name: string, record: Provider) {
    this.own.set(name, record);
  }

  put(name: string, record?: object) {
    this.changes.delete(name);
    if (record) this.records.set(name, record);
    else this.records.delete(name);
  }

  /** Changes single fields and leaves the rest of the record. */
  change(name: string, changes: object) {
    this.changes.set(name, changed(this.changes.get(name) ?? {}, changes as Fields));
  }

  find(name: string, origin = '', appType = ''): object | undefined {
    const record = this.records.get(name) ?? this.own.get(name)?.(origin, appType);
    const changes = this.changes.get(name);
    return changes ? changed((record ?? {}) as Fields, changes) : record;
  }

  /** Whether instant cash may pay an entry. */
  get extraCash(): boolean {
    const record = this.find('vevo_app_config');
    return record !== undefined && 'extraCashEnabled' in record && record.extraCashEnabled === true;
  }
}
