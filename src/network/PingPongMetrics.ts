const MAX_RTT_DATA_POINTS = 3;

/** The round trips of a socket's last three pings. The "99th percentile" of so few is the middle one. */
export class PingPongMetrics {
  private rttData: number[] = [];
  private p99: number | undefined;

  /** The callback is called after every ping, whether or not a threshold is crossed. */
  constructor(private readonly thresholdCrossCallback?: (p99: number) => void) {}

  addRTT(rttMs: number) {
    this.rttData = [...this.rttData, rttMs].slice(-MAX_RTT_DATA_POINTS);
    this.p99 = this.calculatePercentile(99);
    if (this.p99) this.thresholdCrossCallback?.(this.p99);
  }

  /** Call it when the socket has closed. `getP99` returns the old value until the first ping of the next socket. */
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
