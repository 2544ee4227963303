/** The records of the configuration service. What is not here, the app knows by itself. */
export class Settings {
  private readonly records = new Map<string, object>();

  put(name: string, record?: object) {
    if (record) this.records.set(name, record);
    else this.records.delete(name);
  }

  find(name: string): object | undefined {
    return this.records.get(name);
  }

  /** Whether instant cash may pay an entry. */
  get extraCash(): boolean {
    const record = this.records.get('vevo_app_config');
    return record !== undefined && 'extraCashEnabled' in record && record.extraCashEnabled === true;
  }
}
