import { ExceptionEntity } from '../models/base.models';

const NETWORK_FACTS = {
  downlink: '网络下行速度',
  effectiveType: '网络类型',
  onchange: '有值代表网络状态变更',
  rtt: '估算的往返时间',
  saveData: '打开/请求数据保护模式',
};

export function slowRequestEntry(
  method: string | undefined,
  url: string,
  sentAt: number,
  took: number,
): ExceptionEntity {
  const { connection } = navigator as { connection?: Record<string, unknown> };
  const facts = connection ? Object.entries(NETWORK_FACTS).map(([key, name]) => `【${name}=${connection[key]}】`) : [];
  const date = new Date(sentAt).toLocaleDateString();
  return {
    Method: method,
    Message: `方法：${method},url=${url}耗时：${took}ms,请求时间：${date},当前网络状态,${facts.join('|')}`,
  };
}
