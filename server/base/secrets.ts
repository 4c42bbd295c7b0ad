import { createHash, randomBytes, scryptSync, timingSafeEqual } from 'node:crypto';

export const newSecret = () => randomBytes(24).toString('base64url');

/** What is kept of a secret that only has to be recognised. */
export const digest = (secret: string) => createHash('sha256').update(secret).digest('hex');

export function hashPassword(password: string): string {
  const salt = randomBytes(16).toString('hex');
  return `${salt}:${scryptSync(password, salt, 32).toString('hex')}`;
}

const nobodysPassword = hashPassword(newSecret());

/** Takes as long for an account without a password as for a wrong one. */
export function isPassword(password: string, kept: string | null): boolean {
  const [salt = '', hash = ''] = (kept ?? nobodysPassword).split(':');
  return timingSafeEqual(scryptSync(password, salt, 32), Buffer.from(hash, 'hex')) && kept !== null;
}

/** Secrets that are good once and for a short while; a restart voids them. */
export class Vouchers<Value> {
  private readonly given = new Map<string, { value: Value; until: number }>();

  constructor(private readonly lifetime: number) {}

  give(value: Value, secret: string = newSecret()): string {
    const now = Date.now();
    for (const [key, { until }] of this.given) if (until <= now) this.given.delete(key);
    this.given.set(secret, { value, until: now + this.lifetime });
    return secret;
  }

  /** What the secret stands for, without using it up. */
  look(secret: string): Value | undefined {
    const found = this.given.get(secret);
    return found && found.until > Date.now() ? found.value : undefined;
  }

  take(secret: string): Value | undefined {
    const value = this.look(secret);
    this.given.delete(secret);
    return value;
  }
}
