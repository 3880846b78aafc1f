export interface Department {
  Id: string;
  Code: string;
  Name: string;
  Parent?: { Id: string; Name: string };
}

export interface CostCenter {
  Id: string;
  Code: string;
  Name: string;
}

const divisions = '研发 产品 销售 市场 客户成功 供应链 制造 质量 财务 人力资源 法务 采购 海外业务'.split(' ');
const regions = '华北 华东 华南 华中 西南 西北'.split(' ');
const teams = '一组 二组 三组'.split(' ');

/** The company at the top, then its centres, their regions and their teams, until there are `count`. */
export function buildDepartments(companyId: string, companyName: string, count: number): Department[] {
  const departments: Department[] = [];
  const add = (Name: string, parent?: Department) => {
    const number = String(departments.length + 1).padStart(3, '0');
    const department = {
      Id: companyId + number,
      Code: `D${number}`,
      Name,
      Parent: parent && { Id: parent.Id, Name: parent.Name },
    };
    departments.push(department);
    return department;
  };
  const root = add(companyName);
  const centres = divisions.map((division) => add(`${division}中心`, root));
  const branches = centres.flatMap((centre, index) =>
    regions.map((region) => add(`${region}${divisions[index]}部`, centre)),
  );
  branches.forEach((branch) => teams.forEach((team) => add(branch.Name + team, branch)));
  return departments.slice(0, count);
}

export function buildCostCenters(companyId: string, count: number): CostCenter[] {
  const names = [...divisions.map((division) => `${division}中心`), ...regions.map((region) => `重点项目-${region}`)];
  return names
    .slice(0, count)
    .map((Name, index) => ({ Id: `${companyId}${500 + index}`, Code: `CC${101 + index}`, Name }));
}
