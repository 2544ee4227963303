type Fields = Record<string, unknown>;

const isObject = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Merges the changes into the record. Lists and plain values are replaced as a whole. */
const mergeFields = (record: Fields, changes: Fields): Fields => ({
  ...record,
  ...Object.fromEntries(
    Object.entries(changes).map(([name, value]) => {
      const previous = record[name];
      return [name, isObject(previous) && isObject(value) ? mergeFields(previous, value) : value];
    }),
  ),
});

/** Returns a record, or undefined for an app edition that is to use its built-in one. URLs start with `origin`. */
type Provider = (origin: string, appType: string) => object | undefined;

/** The records of the remote configuration service. For missing ones, the app uses its built-in records. */
export class Settings {
  private readonly defaults = new Map<string, Provider>();
  private readonly replacements = new Map<string, object>();
  private readonly changes = new Map<string, Fields>();

  /** Registers the default record, which tests can replace or change. */
  provide(name: string, provider: Provider) {
    this.defaults.set(name, provider);
  }

  /** Replaces the record; without one, restores the default. Either way, changes to single fields are dropped. */
  put(name: string, record?: object) {
    this.changes.delete(name);
    if (record) this.replacements.set(name, record);
    else this.replacements.delete(name);
  }

  /** Changes single fields and keeps the rest of the record. */
  change(name: string, changes: object) {
    this.changes.set(name, mergeFields(this.changes.get(name) ?? {}, changes as Fields));
  }

  find(name: string, origin = '', appType = ''): object | undefined {
    const record = this.replacements.get(name) ?? this.defaults.get(name)?.(origin, appType);
    const changes = this.changes.get(name);
    return changes ? mergeFields((record ?? {}) as Fields, changes) : record;
  }

  /** Whether players can pay entry fees from their instant cash ("extra cash"). */
  get extraCash(): boolean {
    const record = this.find('vevo_app_config');
    return record !== undefined && 'extraCashEnabled' in record && record.extraCashEnabled === true;
  }
}
