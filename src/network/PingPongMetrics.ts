const MAX_RTT_DATA_POINTS = 3;

/** The latest round trips of a socket. With three samples, the "99th percentile" is the middle one. */
export class PingPongMetrics {
  private rttData: number[] = [];
  private p99: number | undefined;

  constructor(private readonly thresholdCrossCallback?: (p99: number) => void) {}

  addRTT(rttMs: number) {
    this.rttData = [...this.rttData, rttMs].slice(-MAX_RTT_DATA_POINTS);
    this.p99 = this.calculatePercentile(99);
    if (this.p99) this.thresholdCrossCallback?.(this.p99);
  }

  /** A new connection starts a new window. The last value is kept until its first sample. */
  clearData() {
    this.rttData = [];
  }

  calculatePercentile(percentile: number): number | undefined {
    const ascending = [...this.rttData].sort((a, b) => a - b);
    return ascending[Math.max(0, Math.floor((percentile / 100) * ascending.length) - 1)];
  }

  getP99 = () => this.p99;
  getP95 = () => this.calculatePercentile(95);
}
