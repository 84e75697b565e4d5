import type { Control } from '../common/control';
import type { Middleware } from '../common/http';
import { answerUnder, notFound } from '../common/http';

const current = { recommended: '1.0.0', mandatory: '1.0.0' };

/** What the program asks of the web app's own host: which version is the newest. */
export function createWebAppFiles(control: Control): Middleware {
  return answerUnder('/simulated/app/', ({ method, path }) => {
    const [stage = '', file] = path.split('/');
    if (method !== 'GET' || file !== 'static-config.json') return notFound;
    const body = { updates: { browser: current, android: current, ios: current } };
    return control.answer({ operation: file, stage, read: () => undefined, answer: () => ({ body }) });
  });
}

/** Takes the program's usage events; the journal keeps them. */
export function createUsageLog(control: Control): Middleware {
  return answerUnder('/simulated/log/', ({ method, path, body }) => {
    const [stage = '', target] = path.split('/');
    if (method !== 'POST' || target !== 'log') return notFound;
    const read = () => JSON.parse(body.toString());
    return control.answer({ operation: target, stage, read, answer: () => ({}) });
  });
}
