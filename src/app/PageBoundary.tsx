import { Component, Suspense, type ReactNode } from 'react'
import { printLog } from '@/common/log'
import { Button } from '@/widgets/common/Button'
import { Empty } from '@/widgets/common/Empty'
import { Spinner } from '@/widgets/common/Spinner'

interface Props {
  children: ReactNode
}
